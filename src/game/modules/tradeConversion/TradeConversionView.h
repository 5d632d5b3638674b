// What caravans earn in points, what those buy, and the way to the caravans.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/EventPage.h"

namespace game::tradeConversion {

/// Raises "GET_POINT_AWARD".
class TradeConversionView : public EventPage {
public:
    /// The page is open for good, whatever period the server names.
    void setSelectedData(Ref<ActivityListData>) override {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> points, reward, price;
    Ref<CustomButton> toCaravans;
};

}  // namespace game::tradeConversion
