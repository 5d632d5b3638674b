#include "game/modules/battle/finish/BattleFinish.h"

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
/// How others have won this stage: only the campaign knows.
constexpr int STRATEGIES = 4;

/// Its data is a place in WAYS, which it bubbles as "ClickGotoEvent".
class FinishGotoItemRenderer : public BaseListItemRenderer {
    void initialize() override {
        setSize(120, 120);
        entry = add(make<CustomButton>(), 0, 0, 120, 120);
        entry->onTap(this, [this] { bubble("ClickGotoEvent", data()); });
    }
    void commitData() override {
        entry->setName(WAYS[data().toInt()].picture);
        entry->setSkins(Skin(texture(entry->name(), "battle")));
    }

    Ref<CustomButton> entry;
};

void go(const Way& way) {
    if (DataManager::userData->level < way.level)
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
    const auto ways = make<ListCollection>();
    for (int way = 0; way < STRATEGIES + (model<BattleModel>()->keyHas("BTMAP") ? 1 : 0); ++way)
        ways->append(way);
    const auto grid = make<List>(cells<FinishGotoItemRenderer>(), TiledRows{.gap = {30, 12}});
    grid->setSize(420, 252);
    grid->setScrolling(Scrolling::Off);
    grid->setDataProvider(ways);
    grid->on("ClickGotoEvent", this, &BattleFinish::onWay);
    addRow(grid, 14);
}

// Closing disposes this screen: nothing of it is read afterwards.
void BattleFinish::onWay(Event& event) {
    const int way = event.data.toInt();
    closeBattle();
    if (way != STRATEGIES)
        go(WAYS[way]);
    else
        ModuleManager::tell(WAYS[way].feature, "ShowStrategy");
}

}  // namespace game::battle
