/*
 * Shows the guild's techs as the last reply describes them and sends the player's wishes out as
 * requests. A tap on the upgrade button in the details leads through confirmUpgrade to a request.
 * When its result arrives, the page asks for the whole list again instead of adjusting any number
 * itself, and setData then refills everything. The reply is kept in techsData, which is null until
 * the first one arrives.
 */
#include "game/modules/corps/parts/CorpsTechsWin.h"

#include "game/controls/Centre.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsTechItems.h"
#include "game/modules/corps/parts/CorpsTechPopups.h"
#include "game/modules/corps/parts/CorpsTechsItem.h"
#include "game/records/corps/CorpsTechsData.h"

namespace game::corps {

CorpsTechsWin::CorpsTechsWin(CorpsModel& guild)
    : CorpsPage(guild), donatePopup(adopt(make<CorpsTechsDonatePopup>())) {
}

CorpsTechsWin::~CorpsTechsWin() = default;

void CorpsTechsWin::initialize() {
    addDarkPanel(938, 545);
    addGuildPanel();
    add(picture("ArmyGroup/plan", "guild"), 19, 292);
    techList =
        add(make<List>(cells<CorpsTechsItemRenderer>(), TiledRows{.gap = {43, 22}}), 56, 308, 420, 310);
    // The padding makes room for the frame of the selected tech, which is larger than its cell.
    techList->setPadding(10, 10);
    techList->setName("techs");
    techList->setScrolling(Scrolling::Off);
    detail = add(make<CorpsTechsItem>(), 492, 299);
    techs->setKey("tid");
    techList->setDataProvider(techs);
    // setData relies on this handler too: when it selects the first row, this event is what fills
    // the details.
    techList->on("change", this, &CorpsTechsWin::showSelectedTech);
    detail->on("onClickDonate", this, [this](Event& event) { confirmUpgrade(event.data.toInt()); });
    guild.on("familyGetTechsResult", this, [this](Event& event) { setData(event.data.as<CorpsTechsVO>()); });
    // The event itself is not read here. The new totals come with the answer to the request below,
    // which ends in setData.
    guild.on("familyDevoteTechResult", this, [this] {
        donatePopup->removeFromParent();
        CorpsView::raiseRequest("familyGetTechsRequest");
    });
}

void CorpsTechsWin::addGuildPanel() {
    add(picture("ArmyGroup/site", "guild"), 19, 90);
    emblem = add(make<CorpsBadgeItem>());
    centreOn(emblem, {101, 178});
    const FontOptions format{.size = 18, .bold = true, .align = Align::Centre};
    // The label is as wide as its panel, so that centred text stands in the middle of it, and lies
    // 6 lower: a plate at 103 has its text at 109.
    const auto addPlate = [&](double y, const FontOptions& plateFormat) {
        add(panel(Panel::PANEL_EIGHTTEEN), 182, y, 187, 34);
        return add(label(plateFormat, LOADING_TEXT), 182, y + 6, 187);
    };
    name = addPlate(103, {.size = 20, .colour = 0xFFDF80, .bold = true, .align = Align::Centre});
    level = addPlate(142, format);
    memberCount = addPlate(181, format);
    leader = add(label({.size = 18, .bold = true}, LOADING_TEXT), 184, 226);
    contribution = add(label({.size = 18, .colour = 0xFFE400, .bold = true}, LOADING_TEXT), 184, 253);
    btnDonate = add(button("red48", text("corps_junaxian")), 380, 172, 104, 50);
    btnDonate->setName("donate");
    // The popup needs the data of a reply, so a tap before the first one does nothing.
    btnDonate->onTap(this, [this] {
        if (techsData)
            donatePopup->showWith(techsData);
    });
}

void CorpsTechsWin::setData(const Ref<CorpsTechsVO>& reply) {
    techsData = reply;
    const CorpsVO& guildInfo = *techsData->familyVO;
    emblem->setData(guildInfo.huid);
    name->setText(guildInfo.family_name);
    level->setText(withCaption("corps_juntuanLv", guildInfo.level));
    memberCount->setText(memberCountText(guildInfo));
    leader->setText(withCaption("corps_juntuanzhang", guildInfo.owner_name));
    contribution->setText(withCaption("corps_gongxianLv", guildInfo.allscore));
    // Any status other than 0 disables the button.
    btnDonate->setEnabled(techsData->status == 0);
    techs->replaceAll(techsData->techList);
    // With a row already selected, the details must be refreshed directly, or they would go on
    // showing the numbers of the previous reply. Without a selection, choosing row 0 raises
    // "change", which does the same work.
    if (techList->selectedIndex() < 0)
        techList->setSelectedIndex(0);
    else
        showSelectedTech();
}

void CorpsTechsWin::showSelectedTech() {
    // An empty list has no selected tech. The details then stay as they were.
    if (const auto tech = techList->selectedItem<CorpsTechVO>())
        detail->setData(*tech);
}

void CorpsTechsWin::confirmUpgrade(int tech) {
    const auto techEntry = DataManager::corpsTechsNameMap.find(tech);
    // A tech without an entry only loses its name in the question. The request would still carry
    // its id.
    const std::string name = techEntry == DataManager::corpsTechsNameMap.end() ? "" : techEntry->second->name;
    // The id is captured by value, because the player answers after this method has returned and
    // its parameter is gone.
    CustomAlert::confirm(text("corps_techsDonate", name), this, [tech] {
        CorpsView::raiseRequest("familyDevoteTechRequest", {{"tid", tech}});
    });
}

}  // namespace game::corps
