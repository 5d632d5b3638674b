// The guild's techs: its card, the five techs with the chosen one's detail, and the way to donate.
#pragma once

#include "game/modules/corps/items/CorpsBadgeItem.h"
#include "game/modules/corps/parts/CorpsPage.h"
#include "kit/List.h"

namespace game::corps {

class CorpsTechsDonatePopup;
class CorpsTechsItem;

class CorpsTechsWin : public CorpsPage {
public:
    explicit CorpsTechsWin(CorpsModel& guild);
    ~CorpsTechsWin() override;

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addCard();
    void setData(const Ref<CorpsTechsVO>& techs);
    void onRaise(int tech);

    Ref<CorpsTechsVO> shown;
    Ref<CorpsBadgeItem> badge;
    Ref<CustomLabel> name, level, members, leader, contribution;
    Ref<CustomButton> donate;
    Ref<List> techs;
    Ref<CorpsTechsItem> detail;
    const Ref<CorpsTechsDonatePopup> donating;
    /// The tech that was last chosen.
    int chosen = 0;
};

}  // namespace game::corps
