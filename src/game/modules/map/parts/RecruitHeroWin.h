// A pop-up in which the player can recruit a hero for gold, as long as the hero waits.
#pragma once

#include "game/controls/cards/BiggerCard.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::map {

/// The data is {cid, gold}: the hero's card and his price. Raises "getRecruitReward" when the player recruits
/// the hero.
class RecruitHeroWin : public RecordPopup {
public:
    /// The id of the card that the player has chosen to recruit, or 0.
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
    Ref<CustomLabel> question;
};

}  // namespace game::map
