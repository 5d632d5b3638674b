#include "localserver/player/Player.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/CardPushCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/common/CardData.h"
#include "localserver/Session.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

namespace {

// Returns the index of the entry with this id, or the size of the list if there is none.
std::size_t placeOf(const Value& list, std::string_view field, int id) {
    std::size_t place = 0;
    while (place < list.size() && list[place][field].toInt() != id)
        ++place;
    return place;
}

}  // namespace

Player::Player(int id, std::string account, Value kept, std::shared_ptr<const DeedEars> deedEars)
    : id(id),
      account(std::move(account)),
      kept(kept.isObject() ? kept : Value::object()),
      deedEars(std::move(deedEars)) {
    if (!user().isObject())
        this->kept.set("user", Value::object({{"id", id}}));
}

Value Player::own(std::string_view feature) {
    return objectIn(kept, feature);
}

void Player::set(std::string_view field, int value) {
    isUnsaved = true;
    user().set(field, value);
    // Send the new total, not the difference. It corrects a client that has calculated a wrong total.
    const Value change = Value::object({{"type", field}, {"value", value}});
    push(game::SceneCmd::PUSH_DEST, game::SceneCmd::UPDATE_USER_INFO,
         Value::object({{"list", Value::array({change})}}));
}

// Value::toInt() limits the total, so that very rich players do not cause an overflow.
void Player::add(std::string_view field, int amount) {
    set(field, Value(std::int64_t{number(field)} + amount).toInt());
    if (field == "silver")
        did(Deed::EarnedSilver, 0, amount);
}

bool Player::spend(std::string_view field, int amount) {
    if (amount < 0 || number(field) < amount)
        return false;
    add(field, -amount);
    // Some activities reward players for spending.
    own("spent").set(field, own("spent")[field].toInt64() + amount);
    if (field == "gold")
        did(Deed::SpentGold, 0, amount);
    return true;
}

Value Player::hold(std::string_view what, std::string_view field, int id, int number) {
    isUnsaved = true;
    Value list = listIn(own(what), "list");
    const std::size_t place = placeOf(list, field, id);
    if (place == list.size()) {
        const int last = std::max(own(what)["last"].toInt(), 1000) + 1;
        own(what).set("last", last);
        list.append(Value::object({{"tid", last}, {field, id}, {"num", 0}, {"status", 1}}));
    }
    Value entry = list[place];
    entry.set("num", std::max(0, entry["num"].toInt() + number));
    if (entry["num"].toInt() == 0)
        list.removeItem(place);
    return entry;
}

void Player::addCard(int card, int number) {
    push(game::CardPushCmd::DEST, game::CardPushCmd::UPDATE_CARD, hold("cards", "cid", card, number));
    // An upgrade exchanges a card for its next grade, which does not count as a new card.
    if (const auto kind = game::DataManager::getCardByID(card); kind->grade <= 1)
        did(Deed::GotCard, kind->lv, number);
}

int Player::cards(int card) {
    const Value list = own("cards")["list"];
    return list[placeOf(list, "cid", card)]["num"].toInt();
}

void Player::addItem(int item, int number) {
    isUnsaved = true;
    Bag bag(*this);
    if (number <= 0)
        bag.take(item, std::min(-number, bag.count(item)));
    else if (bag.hasRoomFor(item, number))
        bag.give(item, number);
    else
        Mailbox(*this).store(item, number);
}

int Player::items(int item) {
    return Bag(*this).count(item);
}

void Player::push(int dest, int cmd, Value value) {
    if (session && !name().empty())
        session->push(dest, cmd, std::move(value));
}

}  // namespace localserver
