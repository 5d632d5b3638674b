// A hero offers his service for gold, for a while.
#pragma once

#include "game/controls/cards/BiggerCard.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::map {

/// Its data is the offer, {cid, gold}. Raises "getRecruitReward".
class RecruitHeroWin : public RecordPopup {
public:
    /// The card that the player chose to recruit.
    int cid = 0;

protected:
    void initialize() override;
    void commitData() override;
    void onTapClose() override;

private:
    void onCardTouch(Event& event);
    void onRecruit();
    void onTopUp();

    Ref<BiggerCard> card;
    Ref<CustomLabel> offer;
};

}  // namespace game::map
