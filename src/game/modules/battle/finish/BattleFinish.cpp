/*
 * Fills the result screen with notices, a team bonus and, after a defeat outside the arena, a grid
 * of suggestions. A tap on a suggestion bubbles its index from the cell up to the grid, where
 * onSuggestion() closes the battle and then opens the feature. The index into SUGGESTIONS is the
 * only link between the cells and this screen, so the order of that table matters.
 */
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
struct Suggestion {
    const char* picture;
    const char* feature;
    // Without a value, the feature opens without a message to show a certain tab.
    std::optional<int> tab = {};
    // With 0, the suggestion is open at every level from 0 up.
    int minLevel = 0;
};
// The entry for the strategy must stay last, because addSuggestions() leaves it out by making the
// list of indices one shorter.
constexpr Suggestion SUGGESTIONS[] = {{"tearreward", "shop", 0},
                                      {"uplevel", "alchemy", 1, requiredLevel("卡牌进化")},
                                      {"restore", "smithy", 0, requiredLevel("铁匠铺")},
                                      {"reward", "copy", {}, requiredLevel("副本")},
                                      {"lookrule", "map"}};
/// The index of the last suggestion, which shows how other players have won this mission. It appears only
/// after battles of the campaign.
constexpr int STRATEGY_INDEX = 4;

bool isOpen(const Suggestion& suggestion) {
    return DataManager::userData->level >= suggestion.minLevel;
}

/// A button for one suggestion. Its data is an index in SUGGESTIONS. A tap bubbles "ClickGotoEvent" with this
/// index.
class FinishGotoItemRenderer : public BaseListItemRenderer {
    void initialize() override {
        setSize(120, 120);
        btnSuggestion = add(make<CustomButton>(), 0, 0, 120, 120);
        btnSuggestion->onTap(this, [this] { bubble("ClickGotoEvent", data()); });
        lblOpenLevel = add(label({.size = 22, .bold = true, .align = Align::Centre}), 0, 46, 120);
        // The label lies over the button and would otherwise take its taps.
        lblOpenLevel->setTouchable(false);
    }
    void commitData() override {
        const Suggestion& suggestion = SUGGESTIONS[data().toInt()];
        btnSuggestion->setName(suggestion.picture);
        btnSuggestion->setSkins(Skin(texture(btnSuggestion->name(), "battle")));
        // A locked suggestion is only dimmed. It can still be tapped, and openSuggestion() then
        // tells the player the level he needs.
        btnSuggestion->setAlpha(isOpen(suggestion) ? 1 : 0.45);
        lblOpenLevel->setText(isOpen(suggestion) ? "" : text("battle-opens", suggestion.minLevel));
    }

    Ref<CustomButton> btnSuggestion;
    Ref<CustomLabel> lblOpenLevel;
};

void openSuggestion(const Suggestion& suggestion) {
    if (!isOpen(suggestion))
        CustomAlert::show(text("battle-kaifang", suggestion.minLevel));
    else if (ModuleManager::openByName(suggestion.feature, false) && suggestion.tab)
        ModuleManager::tell(suggestion.feature, "showTab", *suggestion.tab);
}

}  // namespace

void BattleFinish::addDetails() {
    addTips();
    // BattleArenaRewardData can get here too, because create() sends the diamond race to this
    // screen. It gets no suggestions.
    if (!isWin() && !reward.as<BattleArenaRewardData>())
        addSuggestions();
    addButtons();
    // The button is hidden but keeps its place in the column, so the row has the same height in
    // all cases.
    btnSaveReport->setVisible(!model()->isReportPlaying && !model()->keyContains("BTBOSS_"));
    // The exit button moves to the left into the gap of the hidden button.
    if (!btnSaveReport->isVisible())
        exitButton->setX(btnSaveReport->x());
    if (BattleModel::infoData->isAutoFinish) {
        exitButton->setVisible(false);
        // The player may still press escape during these 3 seconds. closeBattle() then ignores the
        // second call.
        after(3, this, [this] { closeBattle(); });
    }
}

void BattleFinish::addTips() {
    if (const auto arena = reward.as<BattleArenaRewardData>()) {
        const bool gotNothing = !isWin() && arena->getPoint <= 0;
        if (gotNothing)
            addNotice(text("battle-jifen") + std::to_string(arena->getPoint));
        // A defeat that still earned points shows neither the points nor the message. With
        // getPoint at 0 or below, it shows both, if there is a message.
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
    // The coin belongs to the row of the text, so it is placed by hand and doesn't make the column
    // higher.
    const auto coin = line->parent()->add(picture("silver-icon", "sceneIcons"));
    coin->place(line->width() + 10, line->y() + (line->height() - coin->height()) / 2);
}

void BattleFinish::addSuggestions() {
    // There are 5 indices after a battle whose key contains "BTMAP", and otherwise 4, without the
    // strategy.
    std::vector<int> indices(STRATEGY_INDEX + (model()->keyContains("BTMAP") ? 1 : 0));
    std::iota(indices.begin(), indices.end(), 0);
    // Open suggestions move to the front and keep their order. If only index 2 is locked, 0 1 2 3
    // 4 becomes 0 1 3 4 2.
    std::ranges::stable_partition(indices, [](int index) { return isOpen(SUGGESTIONS[index]); });
    const auto suggestions = make<ListCollection>();
    for (const int index : indices)
        suggestions->append(index);
    const auto grid = make<List>(cells<FinishGotoItemRenderer>(), TiledRows{.gap = {30, 12}});
    grid->setSize(420, 252);
    grid->setScrolling(Scrolling::Off);
    grid->setDataProvider(suggestions);
    grid->on("ClickGotoEvent", this, &BattleFinish::onSuggestion);
    addRow(grid, 14);
}

// closeBattle() disposes this screen, so don't use its members after that.
void BattleFinish::onSuggestion(Event& event) {
    // Copied first, because nothing of this screen may be used after closeBattle().
    const int index = event.data.toInt();
    closeBattle();
    if (index != STRATEGY_INDEX)
        openSuggestion(SUGGESTIONS[index]);
    else
        ModuleManager::tell(SUGGESTIONS[index].feature, "ShowStrategy");
}

}  // namespace game::battle
