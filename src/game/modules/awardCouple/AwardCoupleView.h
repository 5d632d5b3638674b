// The multiples of the event, and what the player may claim.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/EventPage.h"
#include "game/controls/Panel.h"

namespace game::awardCouple {

/// Raises "getPayReward".
class AwardCoupleView : public EventPage {
public:
    /// The award has been claimed; the next reply says the rest.
    void setBtn();

protected:
    void initialize() override;
    void commitData() override;

private:
    void createTable();
    void createState();

    Ref<CustomLabel> period;
    Ref<Panel> offer;
    Ref<AddImageLabel> amount;
    Ref<CustomButton> claim;
    Ref<CustomLabel> message;
};

}  // namespace game::awardCouple
