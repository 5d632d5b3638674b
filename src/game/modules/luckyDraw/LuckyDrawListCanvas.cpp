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
/// The positions of the cards, from the middle column outwards. Each column contains two cards.
constexpr double COLUMN_CENTRES[] = {456, 310.5, 601.5, 165, 747}, ROW_CENTRES[] = {76, 274};

constexpr Point positionOf(std::size_t index) {
    return {COLUMN_CENTRES[index / 2], ROW_CENTRES[index % 2]};
}

// The times of the shuffle.
// - The first card reaches the middle after GATHER_SECONDS, and each further card GATHER_DELAY_SECONDS later.
// - Then the cards are dealt. The last card leaves the middle first, after DEAL_START_SECONDS, and each
//   further card DEAL_DELAY_SECONDS later.
constexpr double GATHER_SECONDS = 1, GATHER_DELAY_SECONDS = 0.05, DEAL_START_SECONDS = 2,
                 DEAL_DELAY_SECONDS = 0.15, DEAL_FLIGHT_SECONDS = 0.3;
constexpr double SHUFFLE_SECONDS =
    DEAL_START_SECONDS + DEAL_DELAY_SECONDS * (CARDS - 1) + DEAL_FLIGHT_SECONDS;
/// The last card flies to the first of these positions, the last but one to the second, and so on. After the
/// shuffle, each card jumps back to its own position. The player doesn't notice this, because all cards show
/// their backs.
constexpr std::size_t DEAL_POSITIONS[] = {2, 5, 7, 9, 3, 8, 4, 6, 1, 0};

Point between(Point from, Point to, double share) {
    return {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share};
}

}  // namespace

void LuckyDrawListCanvas::initialize() {
    setSize(910, 430);
    stackGlow = add(light("glow", {300, 320}, 0xFFC040, 0.8), MIDDLE.x, MIDDLE.y);
    stackGlow->setVisible(false);
    glowLayer = add(make<Container>());
    for (std::size_t index = 0; index < CARDS; ++index) {
        cardRenderers.push_back(add(make<LuckyDrawCardItemRenderer>(static_cast<int>(index), glowLayer)));
        cardRenderers.back()->moveTo(positionOf(index));
        cardRenderers.back()->on(ControlsEvent::TAP, this, &LuckyDrawListCanvas::onTap);
    }
    on("removedFromStage", this, [this] {
        wereCardsShown = false;
        endShuffle();
    });
}

void LuckyDrawListCanvas::setData(Ref<LotteryCardListVO> newCards) {
    cards = std::move(newCards);
    invalidate(Flag::Data);
}

void LuckyDrawListCanvas::draw() {
    if (!isInvalid(Flag::Data) || !cards || shuffleTween)
        return;
    std::map<int, int> turnedCards;
    for (const Value& card : cards->user_card_list)
        turnedCards[card["pos"].toInt()] = card["cid"].toInt();
    // Some servers end the game with the last card. The player must still see this card.
    const bool isOver = cards->proc_flag == LotteryCardListVO::READY,
               isUnderWay = !isOver || (cards->isAfterTurn && !turnedCards.empty());
    // The price appears only when the player has turned over the first card of the game, and has no free
    // cards left.
    const int price = !isOver && !turnedCards.empty() && cards->free_time == 0 ? cards->gold_consume : 0;
    for (std::size_t index = 0; index < CARDS; ++index) {
        const int pos = static_cast<int>(index);
        const int cardId = isUnderWay ? turnedCards[pos] : cards->init_card_list[index].toInt();
        cardRenderers[index]->show(cardId, isUnderWay && wereCardsShown, price);
    }
    wereCardsShown = isOnStage();
}

// Taps ------------------------------------------------------------------------------------------------------

void LuckyDrawListCanvas::onTap(const Event& event) {
    const auto* card = event.target<LuckyDrawCardItemRenderer>();
    if (shuffleTween || !cards)
        return;
    if (!card->data().isNone())
        return CardTip::show(card->data());
    if (cards->proc_flag == LotteryCardListVO::READY)
        return;
    log("玩家抽了位置在 " + std::to_string(card->pos) + " 的牌");
    dispatch("playerLuckyDraw", {{"pos", card->pos}});
}

// The shuffle -----------------------------------------------------------------------------------------------

void LuckyDrawListCanvas::animationCards() {
    stackGlow->setVisible(true);
    glowLayer->setVisible(false);
    shuffleTween = tween(this, SHUFFLE_SECONDS);
    shuffleTween->onUpdate(this, [this](Tween& tween) { showShuffleAt(tween.elapsedSeconds()); });
    shuffleTween->onComplete(this, &LuckyDrawListCanvas::endShuffle);
}

void LuckyDrawListCanvas::showShuffleAt(double seconds) {
    for (std::size_t i = 0; i < CARDS; ++i) {
        LuckyDrawCardItemRenderer& card = *cardRenderers[i];
        const double cardNumber = static_cast<double>(i),
                     arrival = GATHER_SECONDS + GATHER_DELAY_SECONDS * cardNumber;
        const double departure = DEAL_START_SECONDS + DEAL_DELAY_SECONDS * static_cast<double>(CARDS - 1 - i);
        const double gatherProgress = progressAt(seconds, 0, arrival);
        if (gatherProgress < 1) {
            card.moveTo(between(positionOf(i), MIDDLE, gatherProgress));
            card.setScale(1 - gatherProgress / 2);
            continue;
        }
        card.showBack();
        card.setScale(1);
        card.moveTo(between({MIDDLE.x + cardNumber, MIDDLE.y + cardNumber},
                            positionOf(DEAL_POSITIONS[CARDS - 1 - i]),
                            progressAt(seconds, departure, DEAL_FLIGHT_SECONDS)));
    }
}

// Ends the shuffle, and shows the last state that the server has sent. If the server has refused a new game,
// this still shows the cards that can be won.
void LuckyDrawListCanvas::endShuffle() {
    if (!shuffleTween)
        return;
    std::exchange(shuffleTween, nullptr)->cancel();
    stackGlow->setVisible(false);
    glowLayer->setVisible(true);
    for (std::size_t i = 0; i < CARDS; ++i) {
        cardRenderers[i]->setScale(1);
        cardRenderers[i]->moveTo(positionOf(i));
    }
    invalidate(Flag::Data);
}

}  // namespace game::luckyDraw
