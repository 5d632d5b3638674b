// The player's cards, and the decks he makes of them.
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/CardData.h"
#include "localserver/Server.h"

namespace localserver {

using Cmd = game::CardSetCmd;
using game::DataManager;

namespace {

constexpr int DECK_SIZE = 8;
constexpr std::size_t MOST_DECKS = 10;

Value cardList(Player& player) {
    const Value list = player.own("cards")["list"];
    return Value::object({{"listVO", list.isNone() ? Value::array() : list}});
}

// A deck takes two of each soldier, and one of everybody else.
int allowed(const game::CardData& card) {
    return card.hero_type == 1 ? 2 : 1;
}

int powerOf(const Value& cards) {
    int power = 0;
    for (const Value& entry : cards) {
        const auto card = DataManager::getCardByID(entry["cid"].toInt());
        power += entry["num"].toInt() * (card->hp + card->damage + 10 * card->lv);
    }
    return power;
}

int sizeOf(const Value& cards) {
    int size = 0;
    for (const Value& entry : cards)
        size += entry["num"].toInt();
    return size;
}

void fill(Value deck, Value cards) {
    deck.set("battle_num", powerOf(cards));
    deck.set("flag", sizeOf(cards) >= DECK_SIZE ? 1 : 0);
    deck.set("kit_card", std::move(cards));
}

// The strongest cards that he has.
void fillWithBest(Player& player, Value deck) {
    std::vector<Value> owned = cardList(player)["listVO"].items();
    std::stable_sort(owned.begin(), owned.end(), [](const Value& a, const Value& b) {
        return DataManager::getCardByID(a["cid"].toInt())->lv >
               DataManager::getCardByID(b["cid"].toInt())->lv;
    });
    Value cards = Value::array();
    std::map<int, int> families;
    for (const Value& entry : owned) {
        const auto card = DataManager::getCardByID(entry["cid"].toInt());
        int& taken = families[card->set_type];
        const int number =
            std::min({entry["num"].toInt(), allowed(*card) - taken, DECK_SIZE - sizeOf(cards)});
        if (card->isSkill || number <= 0)
            continue;
        taken += number;
        cards.append(Value::object({{"cid", entry["cid"]}, {"num", number}}));
    }
    fill(deck, cards);
}

Value addDeck(Player& player, const std::string& name) {
    Value own = player.own("decks");
    if (own["list"].isNone())
        own.set("list", Value::array());
    const int id = own["last"].toInt() + 1;
    own.set("last", id);
    Value deck = Value::object({{"tid", id},
                                {"kid", id},
                                {"kit_name", name},
                                {"career_id", player.number("career_id")},
                                {"career_flag", 1},
                                {"is_on", 0}});
    fill(deck, Value::array());
    own["list"].append(deck);
    return deck;
}

Value deckInUse(Player& player) {
    for (const Value& deck : player.own("decks")["list"])
        if (deck["is_on"].toInt() == 1)
            return deck;
    Value first = player.own("decks")["list"][0];
    if (first.isNone()) {
        first = addDeck(player, "卡组一");
        fillWithBest(player, first);
    }
    first.set("is_on", 1);
    return first;
}

Value deckOf(Player& player, const Value& request) {
    for (const Value& deck : player.own("decks")["list"])
        if (deck["kid"] == request["kid"])
            return deck;
    return {};
}

void use(Player& player, const Value& chosen) {
    for (Value deck : player.own("decks")["list"])
        deck.set("is_on", deck == chosen ? 1 : 0);
}

Value withDeck(const Value& deck) {
    return done({{"currentKitInfoVO", deck}});
}

// "17,2|5,1": what he holds under these numbers, and how many of each.
Value readCards(Player& player, const std::string& text) {
    Value cards = Value::array();
    for (const std::string& piece : split(text, '|')) {
        const std::vector<std::string> parts = split(piece, ',');
        const int id = Value(parts[0]).toInt(), wanted = Value(parts.back()).toInt();
        for (const Value& entry : cardList(player)["listVO"])
            if (entry["tid"].toInt() == id && wanted > 0)
                cards.append(
                    Value::object({{"cid", entry["cid"]}, {"num", std::min(entry["num"].toInt(), wanted)}}));
    }
    return cards;
}

Value save(Player& player, const Value& request) {
    const Value deck = deckOf(player, request);
    const Value cards = readCards(player, request["str"].toText());
    if (deck.isNone() || sizeOf(cards) > DECK_SIZE)
        return result(0, "卡组无法保存");
    fill(deck, cards);
    return result(1);
}

Value create(Player& player, const Value& request) {
    const Value list = player.own("decks")["list"];
    const std::string name = request["name"].toText();
    if (name.empty() || list.size() >= MOST_DECKS)
        return refused("不能再创建卡组了");
    const Value deck = addDeck(player, name);
    use(player, deck);
    return withDeck(deck);
}

Value remove(Player& player, const Value& request) {
    Value list = player.own("decks")["list"];
    if (deckOf(player, request).isNone())
        return refused("没有这个卡组");
    if (list.size() < 2)
        return refused("至少保留一个卡组");
    for (std::size_t i = 0; i < list.size(); ++i)
        if (list[i]["kid"] == request["kid"])
            list.removeItem(i--);
    return withDeck(deckInUse(player));
}

}  // namespace

void cards(Server& server) {
    server.on(Cmd::DEST, Cmd::INIT_CARD, [](Player& player) {
        return done({{"cardInfoListVO", cardList(player)}});
    });
    server.on(Cmd::DEST, Cmd::OPEN_CARD, [](Player& player) { return withDeck(deckInUse(player)); });
    server.on(Cmd::DEST, Cmd::OPEN_KIT_LIST, [](Player& player) {
        deckInUse(player);
        return done({{"kitInfoVoArray", player.own("decks")["list"]}});
    });
    server.on(Cmd::DEST, Cmd::CREATE_NEW_KIT, create);
    server.on(Cmd::DEST, Cmd::ADD_CARD_TO_KIT, save);
    server.on(Cmd::DEST, Cmd::CHANGE_KIT, [](Player& player, const Value& request) {
        const Value deck = deckOf(player, request);
        if (deck.isNone())
            return refused("没有这个卡组");
        use(player, deck);
        return withDeck(deck);
    });
    server.on(Cmd::DEST, Cmd::DELETE_KIT, remove);
    server.on(Cmd::DEST, Cmd::AUTO_CHOOSE_CARD, [](Player& player, const Value& request) {
        const Value deck = deckOf(player, request);
        if (deck.isNone())
            return refused("没有这个卡组");
        fillWithBest(player, deck);
        return withDeck(deck);
    });
    // He has looked at a new card.
    server.on(Cmd::DEST, Cmd::SET_STATUS, [](Player& player, const Value& request) {
        for (Value entry : cardList(player)["listVO"])
            if (entry["cid"] == request["cid"])
                entry.set("status", 0);
    });
}

}  // namespace localserver
