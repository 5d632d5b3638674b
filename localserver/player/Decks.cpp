#include "localserver/player/Decks.h"

#include <algorithm>
#include <set>

#include "engine/text/Characters.h"
#include "game/controls/cards/CardFilter.h"
#include "game/manager/DataManager.h"
#include "game/records/cardSet/DeckRules.h"
#include "game/records/common/LevelData.h"
#include "localserver/Answers.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::DataManager;
using game::DeckChange;

namespace {

constexpr std::size_t MOST_DECKS = 10;
constexpr int SMALLEST_DECK = 8;

struct Purpose {
    std::string_view key, name;
    /// The maximum number of cards. 0 means the same as in the player's normal decks.
    int size = 0;
    bool takesSpells = true;
    // Returns how many copies of this card the deck can contain.
    int (*copies)(const game::CardData& card) = [](const game::CardData& card) {
        return copiesAllowed(card, DeckChange::ByHand);
    };
};
constexpr Purpose PURPOSES[] = {
    {.key = "defence", .name = "防御专用"},
    {.key = "boss", .name = "BOSS讨伐", .takesSpells = false},
    {.key = "deathGame", .name = "死亡之师", .size = 10, .copies = game::copiesInRound}};

const Purpose& purposeOf(std::string_view key) {
    static constexpr Purpose FIGHT;
    const auto found = std::ranges::find(PURPOSES, key, &Purpose::key);
    return found == std::end(PURPOSES) ? FIGHT : *found;
}

int limitOfLevel(const Player& player) {
    const auto level = DataManager::getLevelDataByID(player.number("level"));
    return level ? level->cardUpperNum : SMALLEST_DECK;
}

Ref<game::CardItemData> cardOf(const Value& entry) {
    auto card = make<game::CardItemData>();
    card->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
    return card;
}

Value allDecks(Player& player) {
    return listIn(player.own("decks"), "list");
}

bool isListed(const Value& deck) {
    return !deck.has("purpose");
}

// Fills a deck, and updates the numbers that depend on its cards.
void admit(Player& player, Value deck, const Value& wishes) {
    const int limit = deckLimit(player, deck), career = deck["career_id"].toInt();
    const Purpose& purpose = purposeOf(deck["purpose"].text());
    Value cards = Value::array();
    std::set<int> taken;
    std::map<int, int> ofFamily;
    int size = 0, power = 0;
    // Spells of a former calling can stay in the deck, but are not used in battles.
    std::set<int> former;
    for (const Value& entry : deck["kit_card"])
        former.insert(entry["cid"].toInt());
    bool isOfCalling = true;
    for (const Value& wish : wishes) {
        const auto card = cardOf(wish);
        const int number = std::min({wish["num"].toInt(), player.cards(card->id), limit - size,
                                     purpose.copies(*card) - ofFamily[card->set_type]});
        const bool fights = game::CardFilter{.withSpells = purpose.takesSpells}.accepts(*card) &&
                            (suitsCareer(*card, career) || former.contains(card->id));
        if (number <= 0 || !fights || !taken.insert(card->id).second)
            continue;
        ofFamily[card->set_type] += number;
        size += number;
        isOfCalling &= suitsCareer(*card, player.number("career_id"));
        power += number * powerOf(*card);
        cards.append(Value::object({{"cid", card->id}, {"num", number}}));
    }
    deck.set("kit_card", cards);
    deck.set("battle_num", power);
    deck.set("flag", size >= limit ? 1 : 0);
    deck.set("career_flag", isOfCalling ? 1 : 0);
}

Value newDeck(Player& player, std::string_view name) {
    Value own = player.own("decks");
    const int id = own["last"].toInt() + 1;
    own.set("last", id);
    Value deck = Value::object({{"tid", id}, {"kid", id}, {"kit_name", name}, {"is_on", 0}});
    fillDeck(player, deck, {});
    allDecks(player).append(deck);
    return deck;
}

// Since the deck was saved, the player may have lost cards, or changed his level or calling.
Value upToDate(Player& player, const Value& deck) {
    admit(player, deck, deck["kit_card"]);
    return deck;
}

// Reads the wanted cards from a text such as "17,2|5,1": the `tid` of a card and the number of copies.
Value wishesIn(Player& player, const std::string& text) {
    std::map<int, Value> unread;
    for (const Value& entry : holdings(player))
        unread[entry["tid"].toInt()] = entry;
    Value wishes = Value::array();
    for (const std::string& piece : split(text, '|')) {
        const std::vector<std::string> parts = split(piece, ',');
        if (const auto held = unread.extract(Value(parts[0]).toInt()); held && parts.size() == 2) {
            const int number = std::clamp(Value(parts[1]).toInt(), 0, held.mapped()["num"].toInt());
            wishes.append(Value::object({{"cid", held.mapped()["cid"]}, {"num", number}}));
        }
    }
    return wishes;
}

}  // namespace

Value holdings(Player& player) {
    const Value list = player.own("cards")["list"];
    return list.isArray() ? list : Value::array();
}

int deckLimit(const Player& player, const Value& deck) {
    const int size = purposeOf(deck["purpose"].text()).size;
    return size > 0 ? size : limitOfLevel(player);
}

Value ownDecks(Player& player) {
    Value own = Value::array();
    for (const Value& deck : allDecks(player))
        if (isListed(deck))
            own.append(upToDate(player, deck));
    if (own.isEmpty()) {
        own.append(newDeck(player, "卡组一"));
        fillDeck(player, own[0], strongestCards(player));
    }
    if (std::ranges::none_of(own, [](const Value& deck) { return deck["is_on"].toBool(); }))
        useDeck(player, own[0]);
    return own;
}

Value deckInUse(Player& player) {
    const Value own = ownDecks(player);
    return *std::ranges::find_if(own, [](const Value& deck) { return deck["is_on"].toBool(); });
}

std::vector<int> cardsIn(Player& player, const Value& deck) {
    std::vector<int> cards;
    for (const Value& entry : deck["kit_card"])
        if (const auto card = cardOf(entry); suitsCareer(*card, player.number("career_id")))
            cards.insert(cards.end(), entry["num"].toInt(), card->id);
    return cards;
}

std::vector<int> cardsInUse(Player& player) {
    return cardsIn(player, deckInUse(player));
}

Value deckFor(Player& player, std::string_view purpose) {
    for (const Value& deck : allDecks(player))
        if (deck["purpose"].text() == purpose)
            return upToDate(player, deck);
    Value deck = newDeck(player, purposeOf(purpose).name);
    deck.set("purpose", purpose);
    fillDeck(player, deck, strongestCards(player));
    return deck;
}

Value deckById(Player& player, int kid) {
    for (const Value& deck : allDecks(player))
        if (deck["kid"].toInt() == kid)
            return upToDate(player, deck);
    return {};
}

Value addDeck(Player& player, std::string_view name) {
    return ownDecks(player).size() < MOST_DECKS ? newDeck(player, name) : Value();
}

void removeDeck(Player& player, int kid) {
    Value all = allDecks(player);
    const auto found =
        std::ranges::find_if(all, [&](const Value& deck) { return deck["kid"].toInt() == kid; });
    if (found != all.end())
        all.removeItem(found - all.begin());
}

void useDeck(Player& player, const Value& deck) {
    if (isListed(deck))
        for (Value other : allDecks(player))
            other.set("is_on", other == deck ? 1 : 0);
}

Value saveDeck(Player& player, const Value& request) {
    const Value deck = deckById(player, request["kid"].toInt());
    if (deck.isNone())
        return result(0, "没有这个卡组");
    const Value wishes = wishesIn(player, request["str"].toText());
    std::int64_t size = 0;
    for (const Value& wish : wishes)
        size += wish["num"].toInt();
    if (size > deckLimit(player, deck))
        return result(0, "超出卡牌上限，卡组未保存");
    fillDeck(player, deck, wishes);
    player.did(Deed::SavedDeck);
    return result(1);
}

void fillDeck(Player& player, Value deck, const Value& wishes) {
    deck.set("career_id", player.number("career_id"));
    admit(player, deck, wishes);
}

void exchangeCard(Player& player, int from, int to) {
    const auto holdingOf = [&](int card) {
        for (const Value& entry : holdings(player))
            if (entry["cid"].toInt() == card)
                return entry;
        return Value();
    };
    const bool isLocked = holdingOf(from)["locked"].toBool();
    player.addCard(to, 1);
    // The player has locked the old card, so that it cannot be decomposed. Lock the new one too.
    if (isLocked)
        holdingOf(to).set("locked", 1);
    player.addCard(from, -1);
    for (const Value& deck : allDecks(player)) {
        Value cards = deck["kit_card"];
        const auto entryOf = [&](int card) {
            const auto found =
                std::ranges::find(cards, card, [](const Value& one) { return one["cid"].toInt(); });
            return found == cards.end() ? Value() : *found;
        };
        Value before = entryOf(from), after = entryOf(to);
        if (before.isNone())
            continue;
        if (after.isNone())
            cards.append(after = Value::object({{"cid", to}, {"num", 0}}));
        before.set("num", before["num"].toInt() - 1);
        after.set("num", after["num"].toInt() + 1);
        upToDate(player, deck);
    }
}

// Thousands of test battles have shown that attack times life predicts the winner much better than the
// quality. A spell has no life, so twice its attack is used instead. This places spells among the soldiers of
// the same quality.
int strengthOf(const game::CardData& card) {
    return card.damage * (card.isSkill ? 2 * card.damage : card.hp);
}

// A deck of spells cannot win, so spells get at most a quarter of the deck. Units without an attack, such as
// walls, come last.
Value strongestCards(Player& player) {
    game::DeckCards owned;
    for (const Value& entry : holdings(player)) {
        owned.push_back(cardOf(entry));
        owned.back()->num = std::min(entry["num"].toInt(), copiesAllowed(*owned.back(), DeckChange::Loading));
    }
    std::ranges::stable_sort(owned, std::greater(), [](const auto& card) {
        return std::tuple(card->isSkill || card->damage > 0, strengthOf(*card), powerOf(*card));
    });
    Value wishes = Value::array();
    int spells = limitOfLevel(player) / 4;
    for (const auto& card : owned) {
        if (card->isSkill && suitsCareer(*card, player.number("career_id"))) {
            card->num = std::min(card->num, spells);
            spells -= card->num;
        }
        wishes.append(Value::object({{"cid", card->id}, {"num", card->num}}));
    }
    return wishes;
}

}  // namespace localserver
