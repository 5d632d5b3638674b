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

namespace game::copy {

namespace {

constexpr int SLOTS = CardRollVO::SLOTS;
constexpr double SPACING = 120, MIDDLE_Y = BaseCardItemRenderer::HEIGHT / 2;
constexpr double PILE_X = SPACING * SLOTS / 2;

// Returns the x position of a card's centre. Slots are numbered from the middle outwards: odd ones to the
// left, even ones to the right.
double placeOf(int slot) {
    constexpr int COLUMNS[SLOTS] = {3, 2, 4, 1, 5, 0};
    return SPACING * (COLUMNS[slot] + 0.5);
}

/// Returns what a cell has to show: a card or an item, or none if this client does not know the type of the
/// reward. An `amount` other than 0 replaces the name of an item.
Value entryOf(const UnitRollVO& unit, const std::string& winner = "", int amount = 0) {
    if (unit.type == UnitRollVO::CARD) {
        const auto card = DataManager::getCardByID(unit.cardId)->toObject().to<LuckyCardData>();
        card->userName = winner;
        return card;
    }
    if (unit.type < UnitRollVO::SILVER || unit.type > UnitRollVO::AMOUNT)
        return {};
    const auto item = make<LuckyItemData>();
    item->copy(DataManager::getItemByID(unit.itemId).get());
    item->userName = winner;
    if (amount != 0 || unit.type != UnitRollVO::ITEM)
        item->item_name = std::to_string(amount != 0 ? amount : unit.adwardNum);
    return item;
}

std::array<int, SLOTS> slotOrder(int roomId) {
    std::array<int, SLOTS> order{};
    const auto row = DataManager::getLuckyDrawOddsById(std::abs(roomId % SLOTS) + 1);
    std::istringstream slots(row ? row->randPos : "");
    std::string slot;
    for (int place = 0; place < SLOTS && std::getline(slots, slot, '|'); ++place)
        order[place] = std::clamp(Value(slot).toInt(), 0, SLOTS - 1);
    return order;
}

void showTip(const Value& entry) {
    // These items need no explanation: merit, bronze medals and purses.
    const std::set WITHOUT_TIP{1111118, 1111119, 1111075};
    if (const auto item = entry.as<ItemData>(); !item)
        CardTip::show(entry);
    else if (!WITHOUT_TIP.contains(item->item_id))
        ItemTip::show(DataManager::getItemByID(item->item_id));
}

}  // namespace

void DrawCardsListCanvas::initialize() {
    setSize(SPACING * SLOTS, BaseCardItemRenderer::HEIGHT);
    for (int slot = 0; slot < SLOTS; ++slot) {
        cards[slot] = add(make<LuckyCommonItemRenderer>(slot), placeOf(slot), MIDDLE_Y);
        cards[slot]->on("Tap", this, [this, slot] { onTap(slot); });
    }
}

void DrawCardsListCanvas::listData(std::vector<Ref<UnitRollVO>> entries) {
    if (lastTurn)
        lastTurn->cancel();
    for (const auto& glide : std::exchange(glides, {}))
        glide->cancel();
    left = std::move(entries);
    taken.clear();
    tapped.clear();
    isAsking = false;
    next.reset();
    phase = Phase::Showing;
    for (const auto& card : cards) {
        card->show(card->pos < std::ssize(left) ? entryOf(*left[card->pos]) : Value());
        card->place(placeOf(card->pos), MIDDLE_Y);
    }
}

void DrawCardsListCanvas::animationCards() {
    for (const auto& held : cards) {
        LuckyCommonItemRenderer* card = held.get();
        const double seconds = 1 + 0.05 * card->pos;
        glides.push_back(scaleTo(card, 0.5, seconds));
        glides.push_back(moveTo(card, PILE_X, MIDDLE_Y, seconds, ease::inOut));
        glides.back()->onComplete(card, [card] {
            card->show({});
            card->setX(PILE_X + card->pos);
        });
        glides.push_back(moveTo(card, placeOf(card->pos), MIDDLE_Y, 0.3, ease::out));
        glides.back()->setDelay(2.5 + 0.1 * card->pos);
    }
    glides.back()->onComplete(this, &DrawCardsListCanvas::deal);
}

void DrawCardsListCanvas::deal() {
    for (const auto& card : cards)
        card->place(placeOf(card->pos), MIDDLE_Y);
    phase = Phase::Flipping;
    dispatch("startDrawCards");
}

void DrawCardsListCanvas::onTap(int slot) {
    if (phase == Phase::Ended && cell(slot).isRevealed())
        return showTip(cell(slot).data());
    if (whose != Whose::Own || phase != Phase::Flipping || taken.contains(slot) || tapped.contains(slot))
        return;
    if (std::exchange(isAsking, true)) {
        next = slot;
        priceOfNext = priceOn(slot);
        return;
    }
    tapped.insert(slot);
    log("玩家抽了位置在 " + std::to_string(slot) + " 的牌");
    dispatch("playerDrawCard", slot);
}

// Turn over the next card only if its price has not changed since the player tapped it: every card may have
// made the next one more expensive.
void DrawCardsListCanvas::onAnswered() {
    isAsking = false;
    const auto slot = std::exchange(next, {});
    if (slot && phase == Phase::Flipping && priceOn(*slot) == priceOfNext)
        onTap(*slot);
}

int DrawCardsListCanvas::priceOn(int slot) const {
    return cell(slot).data()["isGold"].toInt();
}

void DrawCardsListCanvas::reopen(int slot) {
    if (tapped.erase(slot) > 0)
        onAnswered();
}

void DrawCardsListCanvas::reveal(std::size_t entry, int slot, const std::string& winner, int amount) {
    taken.insert(slot);
    cell(slot).turnTo(entryOf(*left[entry], winner, amount));
    left.erase(left.begin() + static_cast<std::ptrdiff_t>(entry));
    if (!winner.empty())
        dispatch("drawCardSuccess", winner);
}

void DrawCardsListCanvas::drawCard(const RoomAction& action) {
    const auto found = std::ranges::find_if(left, [&](const auto& unit) { return unit->id == action.pos; });
    if (found != left.end() && action.posTarget >= 0 && action.posTarget < SLOTS)
        reveal(found - left.begin(), action.posTarget, action.userName, action.silverFamilyNum);
    onAnswered();
}

void DrawCardsListCanvas::setGoldDrawCard(int price) {
    for (const auto& card : cards)
        card->showPrice(price);
}

void DrawCardsListCanvas::autoDrawCards(int roomId) {
    phase = Phase::Closing;
    const auto order = slotOrder(roomId);
    while (std::ssize(taken) < SLOTS) {
        const auto due = std::ranges::find_if(left, [](const auto& unit) { return !unit->userName.empty(); });
        if (due == left.end())
            break;
        const Ref<UnitRollVO> unit = *due;
        const std::size_t entry = due - left.begin();
        int slot = order[entry % SLOTS];
        while (taken.contains(slot))
            slot = (slot + 1) % SLOTS;
        reveal(entry, slot, unit->userName, unit->snn);
    }
    patience = 20;
    lastTurn = after(3, this, &DrawCardsListCanvas::revealRest);
}

// Wait while a request is unanswered, because the player may still win one of these cards.
void DrawCardsListCanvas::revealRest() {
    if (!std::ranges::includes(taken, tapped) && --patience > 0) {
        lastTurn = after(1, this, &DrawCardsListCanvas::revealRest);
        return;
    }
    for (const auto& card : cards)
        if (!card->isRevealed() && !left.empty())
            reveal(0, card->pos, "", 0);
    phase = Phase::Ended;
    dispatch("drawCardsEnd");
}

}  // namespace game::copy
