#include "game/modules/rankArena/parts/RankArenaDefendSoldierWin.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/itemRenderer/RankArenaCardItemRenderer.h"
#include "game/modules/rankArena/parts/ArenaCardTips.h"

namespace game::rankArena {

namespace {

// The values of `type` in a request.
constexpr int HIRE = 1, IMPROVE = 2;
constexpr int MOST_PRICES = 2;
constexpr double CURRENT_X = 150, NEXT_X = 415, ALONE_X = 412, CARDS_Y = 346, CARD_SCALE = 1.3;
/// The titles above the cards are wider than the cards. Their centres have the same x position.
constexpr double TITLE = 240, BESIDE = (TITLE - 104 * CARD_SCALE) / 2;

std::string written(const Value& prices) {
    std::string all;
    for (const Value& one : prices)
        if (one["num"].toInt() != 0) {
            const std::string type = one["type"].toText();
            all += priceText(one["num"].toInt(), type == "R" ? "rongyu" : type) + " ";
        }
    return all;
}

}  // namespace

RankArenaDefendSoldierWin::RankArenaDefendSoldierWin(View& window, RankArenaModel& arena)
    : window(window), arena(arena), offer(make<ArenaCardTips>()) {
}

RankArenaDefendSoldierWin::~RankArenaDefendSoldierWin() = default;

void RankArenaDefendSoldierWin::initialize() {
    addList();
    addUpgrade();
    offer->on("getSoldier", this, [this] { askFor(HIRE); });
    offer->on("close", this, &RankArenaDefendSoldierWin::selectLastHired);
    arena.on("getSoldierDataResult", this, &RankArenaDefendSoldierWin::onSoldiers);
    for (const char* answer : {"getHireConsumeResult", "disGetHireConsumeResult"})
        arena.on(answer, this, &RankArenaDefendSoldierWin::onPrices);
    arena.on("backSoldierResult", this, [this] {
        btnUpgrade->setEnabled(selected && selected->flag != 0);
        selectLastHired();
        // The list will be loaded again. Select a soldier who is hired: for any other soldier a popup would
        // open and cover the server's message.
        selectedPlace = lastHired;
    });
}

void RankArenaDefendSoldierWin::addList() {
    add(panel(Panel::PANEL_EIGHTTEEN), 22, 100, 916, 190);
    list = add(make<List>(cells<RankArenaDefendCardItemRenderer>(), Row{.gap = 8}), 85, 114, 790, 166);
    list->setScrollBarsVisible(false);
    list->setName("soldiers");
    list->on("change", this, &RankArenaDefendSoldierWin::onSelected);
    for (const auto& [name, x] : {std::pair{"arrow-left", 34}, {"arrow-right", 882}})
        add(picture(name, "sceneIcons"), x, 167)->setTouchable(false);
}

void RankArenaDefendSoldierWin::addUpgrade() {
    add(panel(Panel::PANEL_EIGHTTEEN), 22, 298, 916, 320);
    upgrade = add(make<Container>());
    current = addCard(CURRENT_X);
    next = addCard(NEXT_X);
    arrow = upgrade->add(picture("arena/rank-arrows"), 330, 418);
    const FontLook title{.size = 22, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre};
    currentTitle = upgrade->add(label(title), 0, 310, TITLE);
    nextTitle = upgrade->add(label(title, text("rankArena_shenjihou")), NEXT_X - BESIDE, 310, TITLE);
    price = upgrade->add(iconText({.size = 22, .bold = true}), 650, 396);
    btnUpgrade = upgrade->add(button("red80"), 650, 436, 200, 80)->onTap(this, [this] { askFor(IMPROVE); });
    btnUpgrade->setName("btnUpgrade");
    centreIn(btnUpgrade->add(picture("levelup", "wordart")), {0, 0, 200, 76});
    upgrade->add(
        label({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}, text("rankArena_shenjishibing")),
        22, 584, 916);
    upgrade->setVisible(false);
}

Ref<TapCardItemRenderer> RankArenaDefendSoldierWin::addCard(double x) {
    const auto card = upgrade->add(make<TapCardItemRenderer>(), x, CARDS_Y);
    card->setScale(CARD_SCALE);
    card->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    return card;
}

void RankArenaDefendSoldierWin::onSoldiers(Event& event) {
    if (!std::exchange(isStale, false))
        return;
    std::vector<Ref<DefendCardVO>> soldiers;
    for (const Value& entry : event.data) {
        const auto soldier = make<DefendCardVO>();
        soldier->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
        soldier->flag = entry["flag"].toInt();
        soldiers.push_back(soldier);
    }
    list->setDataProvider(make<ListCollection>(soldiers));
    after(0.3, this, &RankArenaDefendSoldierWin::selectAgain);
}

void RankArenaDefendSoldierWin::selectAgain() {
    list->setSelectedIndex(selectedPlace);
    list->scrollToIndex(std::max(0, selectedPlace), 0.2);
}

void RankArenaDefendSoldierWin::onSelected() {
    const auto soldier = list->selectedItem<DefendCardVO>();
    if (!soldier)
        return;
    selected = soldier;
    selectedPlace = list->selectedIndex();
    const bool isHired = soldier->flag != 0;
    if (isHired)
        lastHired = selectedPlace;
    current->setData(DataManager::getCardByID(soldier->id));
    upgrade->setVisible(isHired);
    window.dispatch("getHireConsumeRequest",
                    Value::object({{"cid", soldier->id}, {"type", isHired ? IMPROVE : HIRE}}));
}

void RankArenaDefendSoldierWin::onPrices(Event& event) {
    const Value prices = event.data;
    if (!selected || selected->id != prices["cid"].toInt() || !isOnStage())
        return;
    if (selected->flag == 0) {
        offer->setData(selected);
        offer->setPrice(text("rankArena_cost") + written(Value::array({prices["employ_list"][0]})));
        return offer->open();
    }
    const int better = prices["ncid"].toInt();
    setAllVisible(better != 0, next, arrow, nextTitle, price);
    btnUpgrade->setEnabled(better != 0);
    currentTitle->setText(text(better ? "rankArena_dangqian" : "rankArena_yidadao"));
    current->setX(better ? CURRENT_X : ALONE_X);
    currentTitle->setX(current->x() - BESIDE);
    if (better)
        next->setData(DataManager::getCardByID(better));
    showPrice(prices);
}

// The server sends up to two prices: those of the upgrade if there are any, otherwise those of hiring.
void RankArenaDefendSoldierWin::showPrice(const Value& prices) {
    std::vector<Value> shown(MOST_PRICES);
    for (const char* list : {"employ_list", "up_level"})
        if (const int count = static_cast<int>(prices[list].size()); count <= MOST_PRICES)
            for (int i = 0; i < count; ++i)
                shown[i] = prices[list][i];
    price->setText(text("rankArena_cost") + written(Value::array(std::move(shown))));
}

// Hires or improves the selected soldier. The list is loaded again afterwards, and selects the same position.
void RankArenaDefendSoldierWin::askFor(int type) {
    if (!selected)
        return;
    isStale = true;
    btnUpgrade->setEnabled(false);
    window.dispatch("upHireSoldierRequest", Value::object({{"cid", selected->id}, {"type", type}}));
}

void RankArenaDefendSoldierWin::selectLastHired() {
    list->setSelectedIndex(lastHired);
}

void RankArenaDefendSoldierWin::onDispose() {
    offer->dispose();
    Control::onDispose();
}

}  // namespace game::rankArena
