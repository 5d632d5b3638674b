// The page for the guild's techs: general data of the guild, a list of the techs, the details of the selected
// tech, and a button to donate.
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

private:
    void addGuildPanel();
    void setData(const Ref<CorpsTechsVO>& reply);
    void showSelectedTech();
    void confirmUpgrade(int tech);

    Ref<CorpsTechsVO> techsData;
    Ref<CorpsBadgeItem> emblem;
    Ref<CustomLabel> name, level, memberCount, leader, contribution;
    Ref<CustomButton> btnDonate;
    const Ref<ListCollection> techs = make<ListCollection>();
    Ref<List> techList;
    Ref<CorpsTechsItem> detail;
    const Ref<CorpsTechsDonatePopup> donatePopup;
};

}  // namespace game::corps
