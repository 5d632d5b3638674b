/*
 * Runs one row of six reward cards through four phases: Showing, Flipping, Closing and Ended. A
 * cell holds no fixed reward once it is face down: reveal() joins a reward from `entries_` with a
 * slot and removes it from the list. Taps only raise an event, and the card turns over when
 * drawCard() brings the answer. Both the answers and the closing steps go through reveal(), so
 * `revealedSlots` and `entries_` stay in step. listData() has to come first, then
 * animationCards(), and autoDrawCards() when the time is over.
 */
#include "game/modules/copy/draw/DrawCardsListCanvas.h"

#include <algorithm>
#include <sstream>

#include "engine/core/Log.h"
#include "engine/display/Motion.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/copy/LuckyData.h"
#include "game/records/copy/LuckyDrawOddsVO.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::copy {

namespace {

constexpr int SLOTS = CardRollVO::CARDS_PER_ROW;
constexpr double SPACING = 120, MIDDLE_Y = BaseCardItemRenderer::HEIGHT / 2;
constexpr double SHUFFLE_X = SPACING * SLOTS / 2;

// Returns the x position of a card's centre. Slots are numbered from the middle outwards: odd ones to the
// left, even ones to the right.
double centreXOf(int slot) {
    // Slot 0 is in column 3, so its centre is at 120 * 3.5 = 420. Slot 1 is at 300, and slot 5 is
    // at the far left at 60.
    constexpr int COLUMNS[SLOTS] = {3, 2, 4, 1, 5, 0};
    return SPACING * (COLUMNS[slot] + 0.5);
}

/// Returns what a cell has to show: a card or an item, or none if this client does not know the type of the
/// reward. An `amount` other than 0 replaces the name of an item.
Value cellRecord(const UnitRollVO& reward, const std::string& winner = "", int amount = 0) {
    if (reward.type == UnitRollVO::CARD) {
        const auto card = DataManager::getCardByID(reward.cardId)->toObject().to<LuckyCardData>();
        card->userName = winner;
        return card;
    }
    if (reward.type < UnitRollVO::SILVER || reward.type > UnitRollVO::MONEY_OR_PIECES)
        return {};
    const auto item = make<LuckyItemData>();
    item->copy(DataManager::getItemByID(reward.itemId).get());
    item->userName = winner;
    // For silver with `adwardNum` 500, the cell shows "500", or "800" if `amount` is 800. A plain
    // item keeps its name while `amount` is 0.
    if (amount != 0 || reward.type != UnitRollVO::ITEM)
        item->item_name = std::to_string(amount != 0 ? amount : reward.adwardNum);
    return item;
}

std::array<int, SLOTS> slotOrder(int roomId) {
    std::array<int, SLOTS> order{};
    // The remainder is taken before abs(), so negative ids work too: room 8 and room -8 both use
    // row 3, and room 0 uses row 1.
    const auto row = DataManager::getLuckyDrawOddsById(std::abs(roomId % SLOTS) + 1);
    std::istringstream slots(row ? row->randPos : "");
    std::string slot;
    // Slots that the row does not list stay 0, and numbers outside 0 to 5 are clamped. The order
    // can therefore contain duplicates, which autoDrawCards() resolves.
    for (int index = 0; index < SLOTS && std::getline(slots, slot, '|'); ++index)
        order[index] = std::clamp(Value(slot).toInt(), 0, SLOTS - 1);
    return order;
}

// An item's record is fetched again by its id, because the record in the cell may have an amount
// in place of its name.
void showTip(const Value& entry) {
    const std::set<int> selfExplanatoryItems{Item::DUNGEON_MERIT, Item::COPPER_PLAQUE, Item::COIN_PURSE};
    if (const auto item = entry.as<ItemData>(); !item)
        CardTip::show(entry);
    else if (!selfExplanatoryItems.contains(item->item_id))
        ItemTip::show(DataManager::getItemByID(item->item_id));
}

}  // namespace

void DrawCardsListCanvas::initialize() {
    setSize(SPACING * SLOTS, BaseCardItemRenderer::HEIGHT);
    for (int slot = 0; slot < SLOTS; ++slot) {
        cards[slot] = add(make<LuckyCommonItemRenderer>(slot), centreXOf(slot), MIDDLE_Y);
        cards[slot]->on("Tap", this, [this, slot] { onTap(slot); });
    }
}

void DrawCardsListCanvas::listData(std::vector<Ref<UnitRollVO>> entries) {
    // Without this, revealRest() for the previous cards could turn over the new ones and end the
    // row too early.
    if (pendingReveal)
        pendingReveal->cancel();
    for (const auto& shuffleTween : std::exchange(shuffleTweens, {}))
        shuffleTween->cancel();
    entries_ = std::move(entries);
    revealedSlots.clear();
    requestedSlots.clear();
    isFlipPending = false;
    nextSlot.reset();
    phase = Phase::Showing;
    for (const auto& card : cards) {
        // A slot without an entry shows its back, so an empty list clears the whole row.
        card->show(card->pos < std::ssize(entries_) ? cellRecord(*entries_[card->pos]) : Value());
        card->place(centreXOf(card->pos), MIDDLE_Y);
    }
}

void DrawCardsListCanvas::animationCards() {
    for (const auto& cardRef : cards) {
        LuckyCommonItemRenderer* card = cardRef.get();
        const double seconds = 1 + 0.05 * card->pos;
        shuffleTweens.push_back(scaleTo(card, 0.5, seconds));
        shuffleTweens.push_back(moveTo(card, SHUFFLE_X, MIDDLE_Y, seconds, ease::inOut));
        // The faces disappear only when the cards meet in the middle. Each card then stands one
        // pixel further right than the one before it.
        shuffleTweens.back()->onComplete(card, [card] {
            card->show({});
            card->setX(SHUFFLE_X + card->pos);
        });
        // Every card goes back to its own slot. Nothing has to be permuted, because the slot gets
        // its reward only in reveal().
        shuffleTweens.push_back(moveTo(card, centreXOf(card->pos), MIDDLE_Y, 0.3, ease::out));
        shuffleTweens.back()->setDelay(2.5 + 0.1 * card->pos);
    }
    // The last tween belongs to slot 5, which starts back latest, after 2.5 + 0.5 seconds. When it
    // ends, the other cards have arrived.
    shuffleTweens.back()->onComplete(this, &DrawCardsListCanvas::beginFlipping);
}

void DrawCardsListCanvas::beginFlipping() {
    for (const auto& card : cards)
        card->place(centreXOf(card->pos), MIDDLE_Y);
    phase = Phase::Flipping;
    dispatch("startDrawCards");
}

void DrawCardsListCanvas::onTap(int slot) {
    if (phase == Phase::Ended && cell(slot).isRevealed())
        return showTip(cell(slot).data());
    if (rowOwner != RowOwner::User || phase != Phase::Flipping || revealedSlots.contains(slot) ||
        requestedSlots.contains(slot))
        return;
    // While an answer is outstanding, only the latest tap is remembered. It replaces an earlier
    // one, together with the price seen at that moment.
    if (std::exchange(isFlipPending, true)) {
        nextSlot = slot;
        priceOfNext = priceOn(slot);
        return;
    }
    // The slot must be recorded before the event is raised: if the listener sends no request, it
    // calls allowRetry(), which ignores slots that are not in this set.
    requestedSlots.insert(slot);
    log("玩家抽了位置在 " + std::to_string(slot) + " 的牌");
    dispatch("playerDrawCard", slot);
}

// Turn over the next card only if its price has not changed since the player tapped it: every card may have
// made the next one more expensive.
void DrawCardsListCanvas::onFlipAnswered() {
    // This must be cleared before onTap(), which would otherwise only remember the slot again.
    isFlipPending = false;
    const auto slot = std::exchange(nextSlot, {});
    if (slot && phase == Phase::Flipping && priceOn(*slot) == priceOfNext)
        onTap(*slot);
}

int DrawCardsListCanvas::priceOn(int slot) const {
    return cell(slot).data()["isGold"].toInt();
}

void DrawCardsListCanvas::allowRetry(int slot) {
    // A report for a slot that was not requested must not release the wait for another one.
    if (requestedSlots.erase(slot) > 0)
        onFlipAnswered();
}

void DrawCardsListCanvas::reveal(std::size_t entryIndex, int slot, const std::string& winner, int amount) {
    revealedSlots.insert(slot);
    cell(slot).turnTo(cellRecord(*entries_[entryIndex], winner, amount));
    // Later entries move down by one, so an index into `entries_` is no longer valid after this
    // call.
    entries_.erase(entries_.begin() + static_cast<std::ptrdiff_t>(entryIndex));
    if (!winner.empty())
        dispatch("drawCardSuccess", winner);
}

void DrawCardsListCanvas::drawCard(const RoomAction& action) {
    // `action.pos` is the id of the reward and `action.posTarget` is the slot. A repeated report
    // finds no entry, because reveal() has removed it, and turns over nothing.
    const auto found =
        std::ranges::find_if(entries_, [&](const auto& unit) { return unit->id == action.pos; });
    if (found != entries_.end() && action.posTarget >= 0 && action.posTarget < SLOTS)
        reveal(found - entries_.begin(), action.posTarget, action.userName, action.silverFamilyNum);
    // This comes after reveal(), whose event lets the window set the next price. The remembered
    // tap is compared with that new price.
    onFlipAnswered();
}

void DrawCardsListCanvas::setGoldDrawCard(int price) {
    for (const auto& card : cards)
        card->showPrice(price);
}

void DrawCardsListCanvas::autoDrawCards(int roomId) {
    // From here on onTap() sends no more requests, but drawCard() still accepts answers that are
    // on their way.
    phase = Phase::Closing;
    const auto order = slotOrder(roomId);
    while (std::ssize(revealedSlots) < SLOTS) {
        const auto nextWonReward =
            std::ranges::find_if(entries_, [](const auto& unit) { return !unit->userName.empty(); });
        if (nextWonReward == entries_.end())
            break;
        const Ref<UnitRollVO> unit = *nextWonReward;
        const std::size_t entryIndex = nextWonReward - entries_.begin();
        int slot = order[entryIndex % SLOTS];
        // If slots 2 and 3 are taken, a reward meant for slot 2 goes to slot 4. The search ends
        // because the outer loop guarantees a free slot.
        while (revealedSlots.contains(slot))
            slot = (slot + 1) % SLOTS;
        reveal(entryIndex, slot, unit->userName, unit->snn);
    }
    remainingWaitSeconds = 20;
    pendingReveal = after(3, this, &DrawCardsListCanvas::revealRest);
}

// Wait while a request is unanswered, because the player can still win one of these cards.
void DrawCardsListCanvas::revealRest() {
    // The first check comes after 3 seconds and up to 19 more follow, one per second. If an answer
    // never comes, the rest is turned over after about 22 seconds.
    if (!std::ranges::includes(revealedSlots, requestedSlots) && --remainingWaitSeconds > 0) {
        pendingReveal = after(1, this, &DrawCardsListCanvas::revealRest);
        return;
    }
    // Each call removes the first entry, so index 0 is the next reward. The empty winner means
    // that no "drawCardSuccess" is raised.
    for (const auto& card : cards)
        if (!card->isRevealed() && !entries_.empty())
            reveal(0, card->pos, "", 0);
    phase = Phase::Ended;
    dispatch("drawCardsEnd");
}

}  // namespace game::copy
