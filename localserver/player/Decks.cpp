/*
 * Keeps a player's decks valid while his cards, level and career change. All decks are in one
 * saved list; those for a special purpose carry the field `purpose` and are left out of
 * listedDecks(). Cards chosen by the player or by strongestCards() pass through fillDeck() to
 * setCards(), which applies the limits. Decks that are looked up go through setCards() again, so
 * lost cards disappear from them at that moment. listedDecks() also makes sure that there is a
 * deck and that one is in use.
 */
#include "localserver/player/Decks.h"

#include <algorithm>
#include <set>

#include "engine/text/Characters.h"
#include "game/controls/cards/CardFilter.h"
#include "game/manager/DataManager.h"
#include "game/records/cardSet/DeckRules.h"
#include "game/records/common/LevelData.h"
#include "localserver/Replies.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::DataManager;
using game::DeckChange;

namespace {

constexpr std::size_t MAX_DECKS = 10;
// The maximum number of cards for a player whose level is not in the table.
constexpr int DEFAULT_MAX_CARDS = 8;

// The default values describe a normal deck, so the table below names only the differences.
struct Purpose {
    std::string_view key, name;
    /// The maximum number of cards. 0 means the same as in the player's normal decks.
    int maxCards = 0;
    bool takesSpells = true;
    // Returns how many copies of this card the deck can contain.
    int (*maxCopiesOf)(const game::CardData& card) = [](const game::CardData& card) {
        return maxCopies(card, DeckChange::ByHand);
    };
};
constexpr Purpose PURPOSES[] = {
    {.key = "defence", .name = "防御专用"},
    {.key = "boss", .name = "BOSS讨伐", .takesSpells = false},
    {.key = "deathGame", .name = "死亡之师", .maxCards = 10, .maxCopiesOf = game::maxCopiesInDeathGame}};

// A deck without a purpose, or with an unknown one, gets the rules of a normal deck. That object
// is static, because the function returns a reference.
const Purpose& purposeOf(std::string_view key) {
    static constexpr Purpose NORMAL_DECK;
    const auto found = std::ranges::find(PURPOSES, key, &Purpose::key);
    return found == std::end(PURPOSES) ? NORMAL_DECK : *found;
}

int maxCardsAtLevel(const Player& player) {
    const auto level = DataManager::getLevelDataByID(player.number("level"));
    return level ? level->cardUpperNum : DEFAULT_MAX_CARDS;
}

// Returns a separate copy, so that strongestCards() can set `num` without changing the shared card
// table.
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
void setCards(Player& player, Value deck, const Value& wantedCards) {
    // The deck's own career decides which cards are allowed. The player's present career only
    // matters for `career_flag` below.
    const int maxCards = maxCardsOf(player, deck), career = deck["career_id"].toInt();
    const Purpose& purpose = purposeOf(deck["purpose"].text());
    Value cards = Value::array();
    std::set<int> usedCards;
    std::map<int, int> copiesByFamily;
    int size = 0, power = 0;
    // Spells of a former career can stay in the deck, but are not used in battles.
    std::set<int> previousCards;
    // Collect these before `kit_card` is replaced at the end.
    for (const Value& entry : deck["kit_card"])
        previousCards.insert(entry["cid"].toInt());
    bool fitsCareer = true;
    for (const Value& wanted : wantedCards) {
        const auto card = cardOf(wanted);
        // The smallest of four limits wins. If 3 copies are wanted, 5 are owned, 6 of 8 places are
        // taken and the family allows 3 more, 2 copies go in.
        const int number = std::min({wanted["num"].toInt(), player.cardCount(card->id), maxCards - size,
                                     purpose.maxCopiesOf(*card) - copiesByFamily[card->set_type]});
        const bool isAllowed = game::CardFilter{.includesSpells = purpose.takesSpells}.accepts(*card) &&
                               (suitsCareer(*card, career) || previousCards.contains(card->id));
        // The insertion comes last, so that a rejected entry does not mark its card as used. A
        // second entry of an accepted card is ignored.
        if (number <= 0 || !isAllowed || !usedCards.insert(card->id).second)
            continue;
        // Different cards with the same `set_type` share one limit of copies.
        copiesByFamily[card->set_type] += number;
        size += number;
        fitsCareer &= suitsCareer(*card, player.number("career_id"));
        power += number * powerOf(*card);
        cards.append({{"cid", card->id}, {"num", number}});
    }
    // The cards were gathered in a new array, because updateDeck() passes the deck's present list
    // as `wantedCards`, and it must not change during the loop.
    deck.set("kit_card", cards);
    deck.set("battle_num", power);
    deck.set("flag", size >= maxCards ? 1 : 0);
    deck.set("career_flag", fitsCareer ? 1 : 0);
}

// Ids come from a saved counter that does not go down, so a removed deck's id is not given out
// again. Filling the deck with no cards sets its career, power and flags before it joins the list.
Value newDeck(Player& player, std::string_view name) {
    Value own = player.own("decks");
    const int id = own["last"].toInt() + 1;
    own.set("last", id);
    Value deck = {{"tid", id}, {"kid", id}, {"kit_name", name}, {"is_on", 0}};
    fillDeck(player, deck, {});
    allDecks(player).append(deck);
    return deck;
}

// Updates a saved deck, for example after the player has lost cards.
Value updateDeck(Player& player, const Value& deck) {
    setCards(player, deck, deck["kit_card"]);
    return deck;
}

// Reads the wanted cards from a text such as "17,2|5,1": the `tid` of a card and the number of copies.
Value parseWantedCards(Player& player, const std::string& text) {
    std::map<int, Value> cardsByTid;
    for (const Value& entry : ownedCards(player))
        cardsByTid[entry["tid"].toInt()] = entry;
    Value wantedCards = Value::array();
    for (const std::string& piece : split(text, '|')) {
        const std::vector<std::string> parts = split(piece, ',');
        // extract() takes the card out of the map, so a repeated `tid` is ignored: in
        // "17,2|5,1|17,1" the last piece has no effect.
        if (const auto card = cardsByTid.extract(Value(parts[0]).toInt()); card && parts.size() == 2) {
            const int number = std::clamp(Value(parts[1]).toInt(), 0, card.mapped()["num"].toInt());
            wantedCards.append({{"cid", card.mapped()["cid"]}, {"num", number}});
        }
    }
    return wantedCards;
}

}  // namespace

// If the player has no list yet, the empty array is not connected to his data, and anything
// appended to it would be lost.
Value ownedCards(Player& player) {
    const Value list = player.own("cards")["list"];
    return list.isArray() ? list : Value::array();
}

void refuseUnlessOwned(Player& player, int card, int copies) {
    refuseIf(player.cardCount(card) < copies, "卡牌数量不足");
}

// The purpose "deathGame" has 10 cards at any level, while "boss" has 0 in the table and so
// follows the level.
int maxCardsOf(const Player& player, const Value& deck) {
    const int maxCards = purposeOf(deck["purpose"].text()).maxCards;
    return maxCards > 0 ? maxCards : maxCardsAtLevel(player);
}

Value listedDecks(Player& player) {
    Value decks = Value::array();
    for (const Value& deck : allDecks(player))
        if (isListed(deck))
            decks.append(updateDeck(player, deck));
    if (decks.isEmpty()) {
        decks.append(newDeck(player, "卡组一"));
        fillDeck(player, decks[0], strongestCards(player));
    }
    // This also covers the case that the deck in use was removed: the first one takes its place.
    if (std::ranges::none_of(decks, [](const Value& deck) { return deck["is_on"].toBool(); }))
        useDeck(player, decks[0]);
    return decks;
}

Value deckInUse(Player& player) {
    const Value decks = listedDecks(player);
    // The search cannot fail, because listedDecks() has just made sure that a deck is in use.
    return *std::ranges::find_if(decks, [](const Value& deck) { return deck["is_on"].toBool(); });
}

// Returns one id for each copy: 2 of card 17 and 1 of card 5 become 17, 17, 5. Cards that do not
// suit the player's present career stay in the deck but are left out here.
std::vector<int> battleCardsIn(Player& player, const Value& deck) {
    std::vector<int> cards;
    for (const Value& entry : deck["kit_card"])
        if (const auto card = cardOf(entry); suitsCareer(*card, player.number("career_id")))
            cards.insert(cards.end(), entry["num"].toInt(), card->id);
    return cards;
}

std::vector<int> battleCardsInUse(Player& player) {
    return battleCardsIn(player, deckInUse(player));
}

Value deckForPurpose(Player& player, std::string_view purpose) {
    for (const Value& deck : allDecks(player))
        if (deck["purpose"].text() == purpose)
            return updateDeck(player, deck);
    Value deck = newDeck(player, purposeOf(purpose).name);
    // Set the purpose before filling the deck, because setCards() reads the size limit and the
    // rule about spells from it.
    deck.set("purpose", purpose);
    fillDeck(player, deck, strongestCards(player));
    return deck;
}

Value deckById(Player& player, int kid) {
    for (const Value& deck : allDecks(player))
        if (deck["kid"].toInt() == kid)
            return updateDeck(player, deck);
    return {};
}

Value addDeck(Player& player, std::string_view name) {
    // Decks for a purpose do not count towards the maximum.
    return listedDecks(player).size() < MAX_DECKS ? newDeck(player, name) : Value();
}

void removeDeck(Player& player, int kid) {
    Value all = allDecks(player);
    const auto found =
        std::ranges::find_if(all, [&](const Value& deck) { return deck["kid"].toInt() == kid; });
    if (found != all.end())
        all.removeItem(found - all.begin());
}

void useDeck(Player& player, const Value& deck) {
    // Decks for a purpose cannot be put in use; such a call leaves the present choice as it is.
    if (isListed(deck))
        for (Value other : allDecks(player))
            other.set("is_on", other == deck ? 1 : 0);
}

void saveDeck(Player& player, const Value& request) {
    const Value deck = deckById(player, request["kid"].toInt());
    refuseIf(deck.isNone(), "没有这个卡组");
    const Value wantedCards = parseWantedCards(player, request["str"].toText());
    std::int64_t size = 0;
    for (const Value& wanted : wantedCards)
        size += wanted["num"].toInt();
    // This check must come before fillDeck(), which would drop the surplus cards without a
    // message.
    refuseIf(size > maxCardsOf(player, deck), "超出卡牌上限，卡组未保存");
    fillDeck(player, deck, wantedCards);
    player.recordDeed(Deed::SavedDeck);
}

void fillDeck(Player& player, Value deck, const Value& wantedCards) {
    // The career has to be set first, because setCards() checks the cards against it. Only here
    // does a deck take over a new career; updateDeck() keeps the old one.
    deck.set("career_id", player.number("career_id"));
    setCards(player, deck, wantedCards);
}

void exchangeCard(Player& player, int oldCard, int newCard) {
    // The entry shares its data with the saved list, so that setting `locked` on it below reaches
    // the player's cards.
    const auto ownedEntryOf = [&](int card) {
        for (const Value& entry : ownedCards(player))
            if (entry["cid"].toInt() == card)
                return entry;
        return Value();
    };
    const bool isLocked = ownedEntryOf(oldCard)["locked"].toBool();
    player.changeCardCount(newCard, 1);
    // The player has locked the old card, so that it cannot be decomposed. Lock the new one too.
    if (isLocked)
        ownedEntryOf(newCard).set("locked", 1);
    player.changeCardCount(oldCard, -1);
    for (const Value& deck : allDecks(player)) {
        Value cards = deck["kit_card"];
        const auto deckEntryOf = [&](int card) {
            const auto found =
                std::ranges::find(cards, card, [](const Value& one) { return one["cid"].toInt(); });
            return found == cards.end() ? Value() : *found;
        };
        Value oldEntry = deckEntryOf(oldCard), newEntry = deckEntryOf(newCard);
        if (oldEntry.isNone())
            continue;
        // Starts at 0, because the common step below adds the copy.
        if (newEntry.isNone())
            cards.append(newEntry = {{"cid", newCard}, {"num", 0}});
        oldEntry.set("num", oldEntry["num"].toInt() - 1);
        newEntry.set("num", newEntry["num"].toInt() + 1);
        // Removes the old card's entry if it has dropped to 0, and computes the power anew. The
        // new card already stands in the deck here, so it counts as a previous card and stays even
        // if it does not suit the deck's career.
        updateDeck(player, deck);
    }
}

// Test battles have shown that attack times life predicts the winner well. A spell has no life, so twice its
// attack is used instead.
int battleValueOf(const game::CardData& card) {
    // A spell with an attack of 30 is worth 30 * 60 = 1800, as much as a unit with an attack of 30
    // and 60 life.
    return card.damage * (card.isSkill ? 2 * card.damage : card.hp);
}

// A deck of spells cannot win, so spells get at most a quarter of the deck. Units without an attack, such as
// walls, come last.
Value strongestCards(Player& player) {
    game::DeckCards owned;
    for (const Value& entry : ownedCards(player)) {
        owned.push_back(cardOf(entry));
        owned.back()->num = std::min(entry["num"].toInt(), maxCopies(*owned.back(), DeckChange::Loading));
    }
    // Sorts in descending order by three keys: first whether the card can do harm, then its battle
    // value, and its power if these are equal.
    std::ranges::stable_sort(owned, std::greater(), [](const auto& card) {
        return std::tuple(card->isSkill || card->damage > 0, battleValueOf(*card), powerOf(*card));
    });
    Value wantedCards = Value::array();
    // With a maximum of 30 cards, at most 7 spells are chosen.
    int spellsLeft = maxCardsAtLevel(player) / 4;
    for (const auto& card : owned) {
        // Spells of other careers must not use up the quarter, because setCards() does not accept
        // them in a new deck.
        if (card->isSkill && suitsCareer(*card, player.number("career_id"))) {
            card->num = std::min(card->num, spellsLeft);
            spellsLeft -= card->num;
        }
        // The list can hold more cards than the deck. setCards() takes them from the front until
        // the deck is full, so the order decides, and it skips entries with 0 copies.
        wantedCards.append({{"cid", card->id}, {"num", card->num}});
    }
    return wantedCards;
}

}  // namespace localserver
