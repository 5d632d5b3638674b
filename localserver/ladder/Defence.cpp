/*
 * Turns a player's saved "defence" data into a fighter, and changes that data when he buys
 * blessings, hires, trains or places soldiers. All state is in `own`: end times of blessings,
 * hired card ids and the cards on the two squares. The changing methods don't check conditions or
 * take payment, so callers must do both first.
 */
#include "localserver/ladder/Defence.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "localserver/Calendar.h"
#include "localserver/player/Decks.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr int DAY_SECONDS = 24 * 60 * 60;
constexpr int BLESSING_ATTACK = 1, BLESSING_LIFE = 3;
/// The card ids of the soldiers that can be hired, in their first grade.
constexpr int HIREABLE_SOLDIERS[] = {Card::RATTAN_SOLDIER, Card::CROSSBOWMAN, Card::WOODEN_OX,
                                     Card::FLYING_SOLDIER, Card::WU_SAILOR,   Card::WU_ARCHER,
                                     Card::JIEFAN_SOLDIER, Card::PIRATE};
/// The squares of the reinforcements: two columns in front of the general, one row above and one row below
/// him.
constexpr int SOLDIER_COLUMN = 2, SOLDIER_ROWS[] = {0, 2};

const char* blessingField(Blessing blessing) {
    return blessing == Blessing::Attack ? "attackUntil" : "lifeUntil";
}

// The grades of a soldier are separate cards with the same set_type. The card must exist, because
// the result of the lookup is used directly.
int familyOf(int card) {
    return DataManager::getCardByID(card)->set_type;
}

}  // namespace

Defence::Defence(const Server& server, Player& player)
    : server(server), player(player), own(player.own("defence")) {
}

Fighter Defence::fighter() const {
    Fighter defender = asAbsent(fighterOf(player));
    const Value deck = deckForPurpose(player, "defence");
    // If the defence deck yields no cards, the fighter keeps the deck that fighterOf gave him.
    if (const std::vector<int> cards = battleCardsIn(player, deck); !cards.empty())
        defender.deck = cards;
    defender.power = deck["battle_num"].toInt();
    defender.bonus = {.attack = secondsLeft(Blessing::Attack) > 0 ? BLESSING_ATTACK : 0,
                      .life = secondsLeft(Blessing::Life) > 0 ? BLESSING_LIFE : 0};
    // Square 1 is row 0 and square 2 is row 2. Empty squares hold 0 and are skipped.
    for (int square = 1; square <= MAX_SQUARES; ++square)
        if (const int card = soldierOn(square))
            defender.startingSoldiers.push_back({card, SOLDIER_COLUMN, SOLDIER_ROWS[square - 1]});
    return defender;
}

// A blessing that was never bought reads as 0, so it counts as expired.
int Defence::secondsLeft(Blessing blessing) const {
    return std::max(0, own[blessingField(blessing)].toInt() - secondsNow(server));
}

void Defence::prolong(Blessing blessing) {
    // Time that is left is kept: with 5 hours left, the blessing then ends in 29 hours. An expired
    // one gets a full day from now, because secondsLeft is never negative.
    own.set(blessingField(blessing), secondsNow(server) + secondsLeft(blessing) + DAY_SECONDS);
}

std::vector<int> Defence::availableSoldiers() const {
    std::vector<int> soldierCards(std::begin(HIREABLE_SOLDIERS), std::end(HIREABLE_SOLDIERS));
    // `recruit` is a reference, so a trained card takes the place of its first grade and the order
    // of the list stays the same.
    for (int& recruit : soldierCards)
        for (const Value& hired : own["hired"])
            if (familyOf(hired.toInt()) == familyOf(recruit))
                recruit = hired.toInt();
    return soldierCards;
}

// Compares exact ids, so after training only the new grade counts as hired.
bool Defence::isHired(int card) const {
    return std::ranges::any_of(own["hired"], [&](const Value& hired) { return hired.toInt() == card; });
}

void Defence::hire(int card) {
    listIn(own, "hired").append(card);
}

int Defence::nextGradeOf(int card) {
    if (!DataManager::cardMap.contains(card))
        return 0;
    // The next grade has the next id, but that id can also belong to another soldier. If cards 40
    // and 41 share a set_type and 42 has a different one, 40 leads to 41, and 41 gives 0.
    const auto nextGrade = DataManager::cardMap.find(card + 1);
    return nextGrade != DataManager::cardMap.end() && nextGrade->second->set_type == familyOf(card) ? card + 1
                                                                                                    : 0;
}

// If the soldier stands on the board, also replaces him there.
void Defence::train(int card) {
    // Only train a card for which nextGradeOf is not 0, since the result is stored as it is.
    const auto afterTraining = [&](const Value& one) {
        return one.toInt() == card ? nextGradeOf(card) : one.toInt();
    };
    Value hired = Value::array();
    for (const Value& one : own["hired"])
        hired.append(afterTraining(one));
    own.set("hired", hired);
    for (const char* field : {"p1", "p2"})
        own.set(field, afterTraining(own[field]));
}

int Defence::soldierOn(int square) const {
    return own[square == 1 ? "p1" : "p2"].toInt();
}

void Defence::setSoldiers(int first, int second) {
    // Both squares are written, so to change one, pass the present card of the other.
    own.set("p1", first);
    own.set("p2", second);
}

}  // namespace localserver
