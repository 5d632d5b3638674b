/*
 * Lists the soldiers for the defence and offers to hire or improve the selected one. Selecting a
 * soldier asks for his price, and the reply either opens the hiring pop-up or fills the upgrade
 * area. Both ways end in requestSoldier, which sets `needsNewList` so that the next list of
 * soldiers is taken over and the selection restored. `selectedPosition` carries the selection
 * across this reload, and `lastHiredPosition` is the place to fall back on when hiring is
 * cancelled or a request fails.
 */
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
#include "game/net/cmd/CardSetCmd.h"

namespace game::rankArena {

namespace {

constexpr int MAX_PRICES = 2;
constexpr double CURRENT_X = 150, NEXT_X = 415, SINGLE_CARD_X = 412, CARDS_Y = 346, CARD_SCALE = 1.3;
/// Each card has a title above it. The title is wider than the card, and has the same centre.
constexpr double TITLE_WIDTH = 240, TITLE_OFFSET = (TITLE_WIDTH - 104 * CARD_SCALE) / 2;

// Joins the prices into one text and leaves out those with an amount of 0. The type "R" is passed
// on as "rongyu", and other types go through unchanged.
std::string pricesText(const Value& prices) {
    std::string result;
    for (const Value& price : prices)
        if (price["num"].toInt() != 0) {
            const std::string type = price["type"].toText();
            result += priceText(price["num"].toInt(), type == "R" ? "rongyu" : type) + " ";
        }
    return result;
}

}  // namespace

RankArenaDefendSoldierWin::RankArenaDefendSoldierWin(View& arenaView, RankArenaModel& arena)
    : arenaView(arenaView), arena(arena), hirePopup(adopt(make<ArenaCardTips>())) {
}

RankArenaDefendSoldierWin::~RankArenaDefendSoldierWin() = default;

void RankArenaDefendSoldierWin::initialize() {
    addList();
    addUpgrade();
    hirePopup->on("getSoldier", this, [this] { requestSoldier(CardSetCmd::HIRE_SOLDIER); });
    // If the player doesn't hire the soldier, he must be able to tap him again.
    hirePopup->manager().on("close", this, [this] {
        // After a request to hire, `needsNewList` is true and the selection must stay, since
        // restoreSelection will return to it.
        if (!needsNewList)
            selectLastHired();
    });
    arena.on("getSoldierDataResult", this, &RankArenaDefendSoldierWin::onSoldiers);
    for (const char* eventName : {"getHireConsumeResult", "disGetHireConsumeResult"})
        arena.on(eventName, this, &RankArenaDefendSoldierWin::onPrices);
    arena.on("backSoldierResult", this, [this] {
        // requestSoldier has disabled the button. Enable it again only if there is a hired soldier
        // to improve.
        btnUpgrade->setEnabled(selectedSoldier && selectedSoldier->flag != 0);
        selectLastHired();
        // The list will be loaded again. Select a soldier who is hired: for any other soldier a pop-up would
        // open and cover the server's message.
        selectedPosition = lastHiredPosition;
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
    upgradeArea = add(make<Container>());
    currentCard = addCard(CURRENT_X);
    nextCard = addCard(NEXT_X);
    arrow = upgradeArea->add(picture("arena/rank-arrows"), 330, 418);
    const FontOptions title{.size = 22, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre};
    currentTitle = upgradeArea->add(label(title), 0, 310, TITLE_WIDTH);
    nextTitle =
        upgradeArea->add(label(title, text("rankArena_shenjihou")), NEXT_X - TITLE_OFFSET, 310, TITLE_WIDTH);
    lblPrice = upgradeArea->add(iconText({.size = 22, .bold = true}), 650, 396);
    btnUpgrade = upgradeArea->add(button("red80"), 650, 436, 200, 80)->onTap(this, [this] {
        requestSoldier(CardSetCmd::TRAIN_SOLDIER);
    });
    btnUpgrade->setName("btnUpgrade");
    centreIn(btnUpgrade->add(picture("levelup", "wordart")), {0, 0, 200, 76});
    upgradeArea->add(
        label({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}, text("rankArena_shenjishibing")),
        22, 584, 916);
    hireHint =
        add(label({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}, text("rankArena_hireHint")), 22,
            444, 916);
    // Both stay hidden until onSelected shows the one that suits the soldier.
    setAllVisible(false, upgradeArea, hireHint);
}

Ref<TapCardItemRenderer> RankArenaDefendSoldierWin::addCard(double x) {
    const auto card = upgradeArea->add(make<TapCardItemRenderer>(), x, CARDS_Y);
    card->setScale(CARD_SCALE);
    card->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    return card;
}

void RankArenaDefendSoldierWin::onSoldiers(Event& event) {
    // Replies that nobody here waits for are dropped, as filling the list again would disturb the
    // selection. The exchange clears the flag, so one request leads to one refill.
    if (!std::exchange(needsNewList, false))
        return;
    std::vector<Ref<DefendCardVO>> soldiers;
    for (const Value& entry : event.data) {
        // Each entry gets a record of its own, because `flag` comes from the reply and is not part
        // of the card's general data.
        const auto soldier = make<DefendCardVO>();
        soldier->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
        soldier->flag = entry["flag"].toInt();
        soldiers.push_back(soldier);
    }
    list->setDataProvider(make<ListCollection>(soldiers));
    after(0.3, this, &RankArenaDefendSoldierWin::restoreSelection);
}

void RankArenaDefendSoldierWin::restoreSelection() {
    // The position is -1 if a request failed before any hired soldier was selected. Then no
    // soldier is selected, and the list scrolls to its start.
    list->setSelectedIndex(selectedPosition);
    list->scrollToIndex(std::max(0, selectedPosition), 0.2);
}

void RankArenaDefendSoldierWin::onSelected() {
    // When the selection is cleared, `selectedSoldier` and `selectedPosition` keep their last
    // values.
    const auto soldier = list->selectedItem<DefendCardVO>();
    if (!soldier)
        return;
    // Set this before the request below, because onPrices compares the reply with it.
    selectedSoldier = soldier;
    selectedPosition = list->selectedIndex();
    const bool isHired = soldier->flag != 0;
    if (isHired)
        lastHiredPosition = selectedPosition;
    currentCard->setData(DataManager::getCardByID(soldier->id));
    upgradeArea->setVisible(isHired);
    hireHint->setVisible(!isHired);
    if (isOnStage())
        arenaView.dispatch(
            "getHireConsumeRequest",
            {{"cid", soldier->id}, {"type", isHired ? CardSetCmd::TRAIN_SOLDIER : CardSetCmd::HIRE_SOLDIER}});
}

void RankArenaDefendSoldierWin::onPrices(Event& event) {
    const Value prices = event.data;
    // The player may have selected another soldier or left the page before the reply came. An old
    // price must not be shown for the wrong soldier, nor a pop-up open over another page.
    if (!selectedSoldier || selectedSoldier->id != prices["cid"].toInt() || !isOnStage())
        return;
    // A flag of 0 means not hired. Only the first entry of `employ_list` is shown, wrapped in an
    // array because pricesText expects a list.
    if (selectedSoldier->flag == 0) {
        hirePopup->setData(selectedSoldier);
        hirePopup->setPrice(text("rankArena_cost") + pricesText(Value::array({prices["employ_list"][0]})));
        return hirePopup->open();
    }
    // An `ncid` of 0 means that there is no further improvement. Then the next card, the arrow and
    // the price disappear, the button is disabled, and the current card moves from 150 to 412.
    const int nextCardId = prices["ncid"].toInt();
    setAllVisible(nextCardId != 0, nextCard, arrow, nextTitle, lblPrice);
    btnUpgrade->setEnabled(nextCardId != 0);
    currentTitle->setText(text(nextCardId ? "rankArena_dangqian" : "rankArena_yidadao"));
    currentCard->setX(nextCardId ? CURRENT_X : SINGLE_CARD_X);
    // The offset is (240 - 104 * 1.3) / 2 = 52.4, so a card at 150 has its title at 97.6. This
    // must follow the move of the card.
    currentTitle->setX(currentCard->x() - TITLE_OFFSET);
    if (nextCardId)
        nextCard->setData(DataManager::getCardByID(nextCardId));
    showPrice(prices);
}

// Shows the price of an improvement, in up to two currencies. The server sends it in `up_level`, or else in
// `employ_list`. If both lists are filled, `employ_list` is what the soldier costs to hire.
void RankArenaDefendSoldierWin::showPrice(const Value& prices) {
    // A list counts as a price with one or two entries. If `up_level` is empty, `employ_list` is
    // taken; if that doesn't count either, the label shows no amount.
    const auto isPrice = [](const Value& list) { return list.size() > 0 && list.size() <= MAX_PRICES; };
    const Value shownPrices = prices[isPrice(prices["up_level"]) ? "up_level" : "employ_list"];
    lblPrice->setText(text("rankArena_cost") + (isPrice(shownPrices) ? pricesText(shownPrices) : ""));
    fitWidth(lblPrice, 276);
}

// Hires or improves the selected soldier. Afterwards the list is loaded again, and the same position is
// selected. If the request failed, the last selected soldier who is hired is selected instead.
void RankArenaDefendSoldierWin::requestSoldier(int type) {
    if (!selectedSoldier)
        return;
    // Set the flag before dispatching, so that it is already there when the reply is handled. The
    // disabled button keeps a second tap from sending the request twice.
    needsNewList = true;
    btnUpgrade->setEnabled(false);
    arenaView.dispatch("upHireSoldierRequest", {{"cid", selectedSoldier->id}, {"type", type}});
}

void RankArenaDefendSoldierWin::selectLastHired() {
    // With -1 this clears the selection, so a tap on the same soldier counts as a change again.
    list->setSelectedIndex(lastHiredPosition);
}

}  // namespace game::rankArena
