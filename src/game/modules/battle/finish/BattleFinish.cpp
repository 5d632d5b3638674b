#include "game/modules/battle/finish/BattleFinish.h"

#include <numeric>

#include "engine/core/Event.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/controls/OpenLevels.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/records/battle/BattleArenaRewardData.h"
#include "game/records/battle/BattleMapRewardData.h"
#include "game/records/common/UserData.h"

namespace game::battle {

namespace {

// A feature that makes the player stronger, and the level at which it opens.
struct Way {
    const char* picture;
    const char* feature;
    std::optional<int> tab = {};
    int level = 0;
};
constexpr Way WAYS[] = {{"tearreward", "shop", 0},
                        {"uplevel", "alchemy", 1, openLevel("卡牌进化")},
                        {"restore", "smithy", 0, openLevel("铁匠铺")},
                        {"reward", "copy", {}, openLevel("副本")},
                        {"lookrule", "map"}};
/// The last entry shows how other players have won this mission. Only battles of the campaign have it.
constexpr int STRATEGIES = 4;

bool isOpen(const Way& way) {
    return DataManager::userData->level >= way.level;
}

/// Its data is an index in SUGGESTIONS. A tap bubbles this index as "ClickGotoEvent".
class FinishGotoItemRenderer : public BaseListItemRenderer {
    void initialize() override {
        setSize(120, 120);
        entry = add(make<CustomButton>(), 0, 0, 120, 120);
        entry->onTap(this, [this] { bubble("ClickGotoEvent", data()); });
        opening = add(label({.size = 22, .bold = true, .align = Align::Centre}), 0, 46, 120);
        opening->setTouchable(false);
    }
    void commitData() override {
        const Way& way = WAYS[data().toInt()];
        entry->setName(way.picture);
        entry->setSkins(Skin(texture(entry->name(), "battle")));
        entry->setAlpha(isOpen(way) ? 1 : 0.45);
        opening->setText(isOpen(way) ? "" : text("battle-opens", way.level));
    }

    Ref<CustomButton> entry;
    Ref<CustomLabel> opening;
};

void go(const Way& way) {
    if (!isOpen(way))
        CustomAlert::show(text("battle-kaifang", way.level));
    else if (ModuleManager::openByName(way.feature, false) && way.tab)
        ModuleManager::tell(way.feature, "showTab", *way.tab);
}

}  // namespace

void BattleFinish::addDetails() {
    addTips();
    if (!isWin() && !reward.as<BattleArenaRewardData>())
        addWays();
    addButtons();
    reportButton->setVisible(!model<BattleModel>()->isReportPlaying &&
                             !model<BattleModel>()->keyHas("BTBOSS_"));
    if (!reportButton->isVisible())
        exitButton->setX(reportButton->x());
    if (BattleModel::infoData->isAutoFinish) {
        exitButton->setVisible(false);
        after(3, this, [this] { closeBattle(); });
    }
}

void BattleFinish::addTips() {
    if (const auto arena = reward.as<BattleArenaRewardData>()) {
        const bool gotNothing = !isWin() && arena->getPoint <= 0;
        if (gotNothing)
            addNotice(text("battle-jifen") + std::to_string(arena->getPoint));
        if ((gotNothing || isWin()) && !arena->msg.empty())
            addNotice(arena->msg);
    }
    if (const auto map = reward.as<BattleMapRewardData>(); map && isWin() && map->silver_extra != 0)
        addTeamBonus(map->silver_extra);
}

void BattleFinish::addTeamBonus(int silver) {
    const auto line = addRow(
        label({.size = 24, .colour = 0x00FF0C, .bold = true}, text("battle-zudui") + std::to_string(silver)),
        12);
    const auto coin = line->parent()->add(picture("silver-icon", "sceneIcons"));
    coin->place(line->width() + 10, line->y() + (line->height() - coin->height()) / 2);
}

void BattleFinish::addWays() {
    std::vector<int> places(STRATEGIES + (model<BattleModel>()->keyHas("BTMAP") ? 1 : 0));
    std::iota(places.begin(), places.end(), 0);
    std::ranges::stable_partition(places, [](int way) { return isOpen(WAYS[way]); });
    const auto ways = make<ListCollection>();
    for (const int way : places)
        ways->append(way);
    const auto grid = make<List>(cells<FinishGotoItemRenderer>(), TiledRows{.gap = {30, 12}});
    grid->setSize(420, 252);
    grid->setScrolling(Scrolling::Off);
    grid->setDataProvider(ways);
    grid->on("ClickGotoEvent", this, &BattleFinish::onWay);
    addRow(grid, 14);
}

// closeBattle() disposes this screen, so don't use its members after that.
void BattleFinish::onWay(Event& event) {
    const int way = event.data.toInt();
    closeBattle();
    if (way != STRATEGIES)
        go(WAYS[way]);
    else
        ModuleManager::tell(WAYS[way].feature, "ShowStrategy");
}

}  // namespace game::battle
