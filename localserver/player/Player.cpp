/*
 * Changes a player's saved data and tells his client about it. Currencies go through set(), which
 * marks the player as unsaved and pushes the new total; add(), spend() and pay() build on it.
 * Cards are entries of a counted list, while items are left to Bag, or to Mailbox when the bag is
 * too full. Some changes are also recorded as deeds, after the new value is in place.
 */
#include "localserver/player/Player.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/CardPushCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/common/CardData.h"
#include "localserver/Replies.h"
#include "localserver/Session.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/SavedData.h"

namespace localserver {

namespace {

// Returns the index of the entry with this id, or the size of the list if there is none.
std::size_t indexOfEntry(const Value& list, std::string_view idField, int id) {
    std::size_t index = 0;
    while (index < list.size() && list[index][idField].toInt() != id)
        ++index;
    return index;
}

}  // namespace

// A new player's data only gets his id. His name stays empty until he has a character, and until
// then push() sends nothing.
Player::Player(int id, std::string account, Value data, std::shared_ptr<const DeedListeners> deedListeners)
    : id(id),
      account(std::move(account)),
      savedData_(data.isObject() ? data : Value::object()),
      deedListeners(std::move(deedListeners)) {
    if (!userData().isObject())
        this->savedData_.set("user", {{"id", id}});
}

// Does not set isUnsaved, not even when it creates the object.
Value Player::own(std::string_view feature) {
    return objectIn(savedData_, feature);
}

void Player::set(UserField field, int value) {
    isUnsaved = true;
    userData().set(field, value);
    // Send the new total, not the difference: the total corrects a client that has calculated a wrong one.
    const Value change = {{"type", field.text}, {"value", value}};
    push(game::SceneCmd::UPDATE_USER_INFO, {{"list", Value::array({change})}});
}

// Value::toInt() limits the total, so that very rich players do not cause an overflow.
void Player::add(UserField field, int amount) {
    set(field, Value(std::int64_t{number(field)} + amount).toInt());
    if (field.text == "silver")
        recordDeed(Deed::EarnedSilver, 0, amount);
}

bool Player::spend(UserField field, int amount) {
    // Taking away a negative amount would add to the currency, so it is refused.
    if (amount < 0 || number(field) < amount)
        return false;
    add(field, -amount);
    // Some activities reward players for spending.
    own("spent").set(field, own("spent")[field].toInt64() + amount);
    if (field.text == "gold")
        recordDeed(Deed::SpentGold, 0, amount);
    return true;
}

void Player::pay(UserField field, int amount) {
    // The condition itself makes the payment: spend() has taken the amount when it returns true.
    refuseIf(!spend(field, amount), notEnough(field));
}

Value Player::changeCount(std::string_view feature, std::string_view idField, int id, int number) {
    isUnsaved = true;
    Value list = listIn(own(feature), "list");
    const std::size_t index = indexOfEntry(list, idField, id);
    if (index == list.size()) {
        // Entry ids start at 1001, and "last" keeps the highest one, so an id is not used again
        // after its entry is gone.
        const int newTid = std::max(own(feature)["last"].toInt(), 1000) + 1;
        own(feature).set("last", newTid);
        list.append({{"tid", newTid}, {idField, id}, {"num", 0}, {"status", 1}});
    }
    Value entry = list[index];
    // The number stops at 0: 2 copies and a change of -5 leave 0, not -3.
    entry.set("num", std::max(0, entry["num"].toInt() + number));
    if (entry["num"].toInt() == 0)
        list.removeItem(index);
    // A removed entry is still returned, with "num" 0, so that changeCardCount() can tell the
    // client that no copies are left.
    return entry;
}

void Player::addCard(int card, int number) {
    changeCardCount(card, number);
    recordDeed(Deed::GotCard, game::DataManager::getCardByID(card)->lv, number);
}

void Player::changeCardCount(int card, int number) {
    push(game::CardPushCmd::UPDATE_CARD, changeCount("cards", "cid", card, number));
}

int Player::cardCount(int card) {
    const Value list = own("cards")["list"];
    // For a card without an entry, the index is the size of the list, and the missing entry counts
    // as 0.
    return list[indexOfEntry(list, "cid", card)]["num"].toInt();
}

void Player::addItem(int item, int number) {
    isUnsaved = true;
    Bag bag(*this);
    // Takes no more than the bag holds: -5 with 3 items removes 3. New items are not split: if
    // they do not all fit, all of them go to the mailbox.
    if (number <= 0)
        bag.remove(item, std::min(-number, bag.count(item)));
    else if (bag.hasSpaceFor(item, number))
        bag.add(item, number);
    else
        Mailbox(*this).storeItems(item, number);
}

int Player::itemCount(int item) {
    return Bag(*this).count(item);
}

void Player::push(game::Command command, Value value) {
    if (session && !name().empty())
        session->push(command, std::move(value));
}

}  // namespace localserver
