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

CorpsTechsWin::CorpsTechsWin(CorpsModel& guild) : CorpsPage(guild), donating(make<CorpsTechsDonatePopup>()) {
}

CorpsTechsWin::~CorpsTechsWin() = default;

void CorpsTechsWin::initialize() {
    addVeil(938, 545);
    addCard();
    add(picture("ArmyGroup/plan", "guild"), 19, 292);
    techs = add(make<List>(cells<CorpsTechsItemRenderer>(), TiledRows{.gap = {43, 22}}), 56, 308, 420, 310);
    // The padding makes room for the frame of the selected tech, which is larger than its cell.
    techs->setPadding(10, 10);
    techs->setName("techs");
    techs->setScrolling(Scrolling::Off);
    detail = add(make<CorpsTechsItem>(), 492, 299);
    techs->on("change", this, [this] {
        if (const auto tech = techs->selectedItem<CorpsTechVO>()) {
            chosen = techs->selectedIndex();
            detail->setData(*tech);
        }
    });
    detail->on("onClickDonate", this, [this](Event& event) { onRaise(event.data.toInt()); });
    guild.on("familyGetTechsResult", this, [this](Event& event) { setData(event.data.as<CorpsTechsVO>()); });
    guild.on("familyDevoteTechResult", this, [this] {
        donating->removeFromParent();
        CorpsView::ask("familyGetTechsRequest");
    });
}

void CorpsTechsWin::addCard() {
    add(picture("ArmyGroup/site", "guild"), 19, 90);
    badge = add(make<CorpsBadgeItem>());
    centreOn(badge, {101, 178});
    const FontLook line{.size = 18, .bold = true, .align = Align::Centre};
    const auto addPlate = [&](double y, const FontLook& look) {
        add(panel(Panel::PANEL_EIGHTTEEN), 182, y, 187, 34);
        return add(label(look, UNKNOWN), 182, y + 6, 187);
    };
    name = addPlate(103, {.size = 20, .colour = 0xFFDF80, .bold = true, .align = Align::Centre});
    level = addPlate(142, line);
    members = addPlate(181, line);
    leader = add(label({.size = 18, .bold = true}, UNKNOWN), 184, 226);
    contribution = add(label({.size = 18, .colour = 0xFFE400, .bold = true}, UNKNOWN), 184, 253);
    donate = add(button("red48", text("corps_junaxian")), 346, 228, 104, 50);
    donate->setName("donate");
    donate->onTap(this, [this] {
        if (shown)
            donating->showWith(shown);
    });
}

void CorpsTechsWin::setData(const Ref<CorpsTechsVO>& reply) {
    shown = reply;
    const CorpsVO& own = *shown->familyVO;
    badge->setData(own.huid);
    name->setText(own.family_name);
    level->setText(withCaption("corps_juntuanLv", own.level));
    members->setText(membersOf(own));
    leader->setText(withCaption("corps_juntuanzhang", own.owner_name));
    contribution->setText(withCaption("corps_gongxianLv", own.allscore));
    donate->setEnabled(shown->status == 0);
    const int last = chosen;
    techs->setDataProvider(make<ListCollection>(shown->techList));
    techs->setSelectedIndex(last < std::ssize(shown->techList) ? last : 0);
}

void CorpsTechsWin::onRaise(int tech) {
    const auto named = DataManager::corpsTechsNameMap.find(tech);
    const std::string name = named == DataManager::corpsTechsNameMap.end() ? "" : named->second->name;
    CustomAlert::confirm(text("corps_techsDonate", name), this, [tech] {
        CorpsView::ask("familyDevoteTechRequest", Value::object({{"tid", tech}}));
    });
}

void CorpsTechsWin::onDispose() {
    donating->dispose();
    CorpsPage::onDispose();
}

}  // namespace game::corps
