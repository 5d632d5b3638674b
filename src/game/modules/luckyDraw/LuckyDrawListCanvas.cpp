#include "game/modules/luckyDraw/LuckyDrawListCanvas.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/time/Progress.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTip.h"

namespace game::luckyDraw {

namespace {

constexpr std::size_t CARDS = 10;
constexpr Point MIDDLE{455, 215};
/// The positions of the cards. The server counts them from the middle column outwards, so they are in the
/// same order here.
constexpr double COLUMNS[] = {456, 310.5, 601.5, 165, 747}, ROWS[] = {76, 274};

constexpr Point placeOf(std::size_t place) {
    return {COLUMNS[place / 2], ROWS[place % 2]};
}

// The times of the shuffle. The first card reaches the middle after GATHER_SECONDS, and each further card
// GATHER_DELAY_SECONDS later. Then the first card is dealt at DEAL_START_SECONDS, and each further card
// DEAL_DELAY_SECONDS later.
constexpr double GATHERED = 1, LATER_BY = 0.05, DEAL = 2, DEAL_STEP = 0.15, DEAL_FLIGHT = 0.3;
constexpr double SHUFFLE = DEAL + DEAL_STEP * (CARDS - 1) + DEAL_FLIGHT;
/// The positions to which the cards are dealt, beginning with the last card. The player can't see the
/// difference, because all cards show their backs.
constexpr std::size_t DEALT_TO[] = {2, 5, 7, 9, 3, 8, 4, 6, 1, 0};

Point between(Point from, Point to, double share) {
    return {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
}

}  // namespace

void LuckyDrawListCanvas::initialize() {
    setSize(910, 430);
    stackLight = add(light("glow", {300, 320}, 0xFFC040, 0.8), MIDDLE.x, MIDDLE.y);
    stackLight->setVisible(false);
    lights = add(make<Container>());
    for (std::size_t place = 0; place < CARDS; ++place) {
        places.push_back(add(make<LuckyDrawCardItemRenderer>(static_cast<int>(place), lights)));
        places.back()->moveTo(placeOf(place));
        places.back()->on(ControlsEvent::TAP, this, &LuckyDrawListCanvas::onTap);
    }
    on("removedFromStage", this, [this] {
        isSeen = false;
        endShuffle();
    });
}

void LuckyDrawListCanvas::setData(Ref<LotteryCardListVO> newCards) {
    cards = std::move(newCards);
    invalidate(Flag::Data);
}

void LuckyDrawListCanvas::draw() {
    if (!isInvalid(Flag::Data) || !cards || shuffle)
        return;
    std::map<int, int> turned;
    for (const Value& card : cards->user_card_list)
        turned[card["pos"].toInt()] = card["cid"].toInt();
    const bool isUnderWay = cards->proc_flag != 1;
    // The price appears only after the player has turned over the first card of the game.
    const int price = isUnderWay && !turned.empty() && cards->free_time == 0 ? cards->gold_consume : 0;
    for (std::size_t place = 0; place < CARDS; ++place) {
        const int pos = static_cast<int>(place);
        const int card = isUnderWay ? turned[pos] : cards->init_card_list[place].toInt();
        places[place]->show(card, isUnderWay && isSeen, price);
    }
    isSeen = isOnStage();
}

// Taps ------------------------------------------------------------------------------------------------------

void LuckyDrawListCanvas::onTap(const Event& event) {
    const auto* card = event.target<LuckyDrawCardItemRenderer>();
    if (shuffle || !cards)
        return;
    if (!card->data().isNone())
        return CardTip::show(card->data());
    if (cards->proc_flag == 1)
        return;
    log("玩家抽了位置在 " + std::to_string(card->pos) + " 的牌");
    dispatch("playerLuckyDraw", Value::object({{"pos", card->pos}}));
}

// The shuffle -----------------------------------------------------------------------------------------------

void LuckyDrawListCanvas::animationCards() {
    stackLight->setVisible(true);
    lights->setVisible(false);
    shuffle = tween(this, SHUFFLE);
    shuffle->onUpdate(this, [this](Tween& now) { pose(now.elapsed()); });
    shuffle->onComplete(this, &LuckyDrawListCanvas::endShuffle);
}

void LuckyDrawListCanvas::pose(double now) {
    for (std::size_t i = 0; i < CARDS; ++i) {
        LuckyDrawCardItemRenderer& card = *places[i];
        const double shift = static_cast<double>(i), arrival = GATHERED + LATER_BY * shift;
        const double departure = DEAL + DEAL_STEP * static_cast<double>(CARDS - 1 - i);
        const double gathered = progressAt(now, 0, arrival);
        if (gathered < 1) {
            card.moveTo(between(placeOf(i), MIDDLE, gathered));
            card.setScale(1 - gathered / 2);
            continue;
        }
        card.showBack();
        card.setScale(1);
        card.moveTo(between({MIDDLE.x + shift, MIDDLE.y + shift}, placeOf(DEALT_TO[CARDS - 1 - i]),
                            progressAt(now, departure, DEAL_FLIGHT)));
    }
}

// Ends the shuffle, and shows the last state that the server has sent. If the server has refused a new game,
// this still shows the cards that can be won.
void LuckyDrawListCanvas::endShuffle() {
    if (!shuffle)
        return;
    std::exchange(shuffle, nullptr)->cancel();
    stackLight->setVisible(false);
    lights->setVisible(true);
    for (std::size_t i = 0; i < CARDS; ++i) {
        places[i]->setScale(1);
        places[i]->moveTo(placeOf(i));
    }
    invalidate(Flag::Data);
}

}  // namespace game::luckyDraw
