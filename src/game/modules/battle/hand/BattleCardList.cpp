/*
 * Keeps the hand as a vector in which the index of a card decides both its slot and its name.
 * updateStatus() matches the server's list with the hand by tid: known cards get their new rounds,
 * unknown ones are added and fly in from the deck. checkCardStatus() does the reverse and drops
 * cards that the list lacks. For touches, onCardTouch() remembers the finger and the card, and
 * tryDrag() starts the drag as soon as the card is ready and the hand is unlocked. The battle
 * learns of all this through events.
 */
#include "game/modules/battle/hand/BattleCardList.h"

#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/records/battle/BattleStatusData.h"

namespace game::battle {

namespace {

// Slots are 110 apart: index 0 lies at x 105, and index 5, the last one, at 655.
Point slotPosition(int index) {
    return {105.0 + 110 * index, 34};
}

}  // namespace

BattleCardList::BattleCardList() : BattleCardList(35) {
    add(picture("panel-emblem", "battle"), 795, 36);
}

BattleCardList::BattleCardList(double pilesX) {
    setSize(970, 180);
    addBackground();
    addPiles(pilesX);
}

void BattleCardList::addBackground() {
    add(tiles("panel-middle", "battle"), 0, 20, 970, 160);
    add(picture("panel-head", "battle"), 0, 14);
    add(picture("panel-left", "battle"), 0, 12);
    add(picture("panel-right", "battle"), 946, 12);
}

void BattleCardList::addPiles(double x) {
    deck = add(picture("remain-card", "battle"), x, 28);
    deckCount = add(make<Text>("", ResourceManager::instance().createBitmapFontTextFormat(30)));
    setLeftCard(0);
    const double graveyardY = deck->y() + deck->height() + 8;
    add(picture("graveyard-card", "battle"), x, graveyardY);
    const auto graveyard = add(make<Control>(), x - 35, graveyardY, BattleCard::WIDTH, height() - graveyardY);
    graveyard->setName("graveyard");
    // The pile is only a picture, so this invisible control above it receives the taps. It begins
    // 35 to the left of the picture.
    graveyard->on("touch", this, [this](Event& event) {
        if (Touch::of(event).ended())
            dispatch("ShowDeadCardList");
    });
}

void BattleCardList::setLeftCard(int count) {
    leftCard_ = count;
    // The text must be set before the label is placed, because its width changes with the number
    // of digits.
    deckCount->setText(std::to_string(count));
    deckCount->place(deck->x() + (deck->width() - deckCount->width()) / 2,
                     deck->y() + (deck->height() - deckCount->height()) / 2);
}

// Changes from the server -----------------------------------------------------------------------------------

void BattleCardList::updateStatus(const BattleStatusData& status) {
    for (const auto& entry : status.ready_list) {
        if (!entry)
            continue;
        // The tid identifies one card in this battle, while the id finds its record in
        // DataManager. Two cards with the same id are therefore still kept apart.
        if (BattleCard* cardInHand = getCardByTID(entry->tid))
            cardInHand->setRound(entry->round);
        else
            addCard(entry->id, entry->tid, entry->round);
    }
    setLeftCard(status.left_card);
}

void BattleCardList::checkCardStatus(const BattleStatusData& status) {
    if (cards.size() <= status.ready_list.size())
        return;
    // The loop runs over a copy, because removeCard() erases from `cards` and would invalidate the
    // iterators.
    for (const auto& card : std::vector(cards)) {
        const int tid = card->card()->tid;
        if (std::ranges::none_of(status.ready_list,
                                 [&](const auto& entry) { return entry && entry->tid == tid; }))
            removeCard(tid);
    }
}

void BattleCardList::addCard(int id, int tid, int round) {
    auto card = make<BattleCardData>();
    // The card gets a record of its own. If the round were written to the record in DataManager,
    // reset() would no longer find the full number of rounds there.
    card->copy(DataManager::getCardByID(id).get());
    card->tid = tid;
    card->round = round;
    addCard(card);
}

void BattleCardList::addCard(Ref<BattleCardData> record) {
    // The index is read before the card joins `cards`, so it is the first free slot: with three
    // cards in the hand, the new one gets index 3.
    const int index = cardCount();
    if (index >= MAX_CARDS)
        return;
    const auto card = add(make<BattleCard>(), slotPosition(index).x, slotPosition(index).y);
    card->setData(record);
    card->on("touch", this, &BattleCardList::onCardTouch);
    card->on("dragStart", this, [this, record] { dispatch("SelectedCard", record); });
    // The event's data is false if no target accepted the card. Only then is the selection
    // withdrawn; after a successful drop the card waits in the hand for the server.
    card->on("dragComplete", this, [this](Event& event) {
        if (!event.data.toBool())
            dispatch("UnselectedCard");
    });
    cards.push_back(card);
    card->setName(std::to_string(index));
    playArrival(*card, index);
}

// The real card takes its slot at once but stays invisible, while a picture of a card's back flies
// there from the deck.
void BattleCardList::playArrival(BattleCard& card, int index) {
    card.setVisible(false);
    const auto cardBack =
        add(picture("default", "cardParts"), deck->x(), deck->y(), BattleCard::WIDTH, BattleCard::HEIGHT);
    cardBack->setTouchable(false);
    // At a play rate of 1, the flight to slot 0 takes 0.25 seconds and the flight to slot 5 takes
    // 0.75, so cards that are dealt together land one after another.
    const double seconds = (0.25 + index / 10.0) / BattleModel::playRate;
    moveTo(cardBack.get(), slotPosition(index).x, slotPosition(index).y, seconds, ease::out)
        ->onComplete(cardBack.get(), [cardBack = cardBack.get(), card = Weak<BattleCard>(&card)] {
            // The card may have been removed during the flight, so the callback holds it weakly.
            // The card's back is disposed in either case.
            if (card)
                card->setVisible(true);
            cardBack->dispose();
        });
}

void BattleCardList::removeCard(int tid) {
    // This reference keeps the card alive after it has been erased from `cards`, until dispose()
    // has run.
    const Ref<BattleCard> removedCard = getCardByTID(tid);
    if (!removedCard)
        return;
    std::erase(cards, removedCard);
    removedCard->dispose();
    // The cards behind the gap move up, so that index, slot and name agree again and the next card
    // can take the slot after the last one.
    for (int i = 0; i < cardCount(); ++i) {
        cards[i]->place(slotPosition(i).x, slotPosition(i).y);
        cards[i]->setName(std::to_string(i));
    }
}

void BattleCardList::removeAllCard() {
    // The hand is emptied before the first card is disposed, so cardCount() is already 0 during
    // the loop.
    for (const auto& card : std::exchange(cards, {}))
        card->dispose();
}

BattleCard* BattleCardList::getCardByTID(int tid) const {
    const auto found = std::ranges::find(cards, tid, [](const auto& held) { return held->card()->tid; });
    return found == cards.end() ? nullptr : found->get();
}

BattleCard* BattleCardList::getCardByIndex(int index) const {
    return index >= 0 && index < cardCount() ? cards[index].get() : nullptr;
}

void BattleCardList::updateCardFlicker() {
    for (const auto& card : cards)
        card->updateFlicker();
}

void BattleCardList::reset() {
    for (const auto& card : cards)
        if (card->card()->round == 0) {
            // Adding 1 rounds the half up: a card with 5 rounds must wait 3, one with 4 must wait
            // 2, and one with 1 must wait 1.
            card->setRound((DataManager::getCardByID(card->card()->id)->round + 1) / 2);
            card->hideFlicker();
        }
}

// Touches ---------------------------------------------------------------------------------------------------

// A tap on a card shows its details. A dragged card shows them only if it is dropped on the hand.
void BattleCardList::onCardTouch(Event& event) {
    auto& card = static_cast<BattleCard&>(*event.currentTarget());
    Touch& touch = Touch::of(event);
    // The finger is remembered even if the card can't be dragged now, because setLock() may start
    // the drag later. A second finger during a drag changes nothing here.
    if (touch.began() && !Drag::current()) {
        finger = &touch;
        touchedCard = &card;
        isDragging = false;
        // If this finger has dragged a card, the place of its release decides. Any other finger
        // shows the details only while no drag is in progress.
        tryDrag();
    } else if (touch.ended() &&
               (isDragging && finger.get() == &touch ? touch.isOver(*this) : !Drag::current())) {
        CardTip::show(DataManager::getCardByID(card.card()->id));
    }
}

void BattleCardList::tryDrag() {
    // `isDragging` is cleared only when a new touch begins on a card, so one touch starts at most
    // one drag, even if the lock is switched several times meanwhile.
    if (isLock_ || isDragging || !finger || finger->ended() || !touchedCard || !touchedCard->isReady())
        return;
    isDragging = true;
    touchedCard->drag(*finger.get());
}

void BattleCardList::setLock(bool isLocked) {
    isLock_ = isLocked;
    // While the hand is locked, tryDrag() returns at once, so this call matters only when the lock
    // ends.
    tryDrag();
}

}  // namespace game::battle
