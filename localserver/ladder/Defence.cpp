#include "localserver/ladder/Defence.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "localserver/Calendar.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr int DAY = 24 * 60 * 60;
constexpr int MORE_ATTACK = 1, MORE_LIFE = 3;
/// The card ids of all kinds of soldiers in their first grade.
constexpr int RECRUITS[] = {11, 21, 31, 51, 208, 218, 228, 238};
/// The squares of the reinforcements, which are above and below the general's row. The column is counted from
/// the general.
constexpr int COLUMN = 2, ROWS[] = {0, 2};

const char* fieldOf(Blessing blessing) {
    return blessing == Blessing::Attack ? "attackUntil" : "lifeUntil";
}

int familyOf(int card) {
    return DataManager::getCardByID(card)->set_type;
}

}  // namespace

Defence::Defence(const Server& server, Player& player)
    : server(server), player(player), kept(player.own("defence")) {
}

Fighter Defence::fighter() const {
    Fighter guard = absent(fighterOf(player));
    const Value deck = deckFor(player, "defence");
    if (const std::vector<int> cards = cardsIn(player, deck); !cards.empty())
        guard.deck = cards;
    guard.power = deck["battle_num"].toInt();
    guard.bonus = {.attack = secondsLeft(Blessing::Attack) > 0 ? MORE_ATTACK : 0,
                   .life = secondsLeft(Blessing::Life) > 0 ? MORE_LIFE : 0};
    for (int place = 1; place <= MOST_PLACES; ++place)
        if (const int card = soldierOn(place))
            guard.soldiers.push_back({card, COLUMN, ROWS[place - 1]});
    return guard;
}

int Defence::secondsLeft(Blessing blessing) const {
    return std::max(0, kept[fieldOf(blessing)].toInt() - secondsNow(server));
}

void Defence::prolong(Blessing blessing) {
    kept.set(fieldOf(blessing), secondsNow(server) + secondsLeft(blessing) + DAY);
}

std::vector<int> Defence::soldiers() const {
    std::vector<int> all(std::begin(RECRUITS), std::end(RECRUITS));
    for (int& recruit : all)
        for (const Value& hired : kept["hired"])
            if (familyOf(hired.toInt()) == familyOf(recruit))
                recruit = hired.toInt();
    return all;
}

bool Defence::isHired(int card) const {
    return std::ranges::any_of(kept["hired"], [&](const Value& hired) { return hired.toInt() == card; });
}

void Defence::hire(int card) {
    listIn(kept, "hired").append(card);
}

int Defence::betterThan(int card) {
    if (!DataManager::cardMap.contains(card))
        return 0;
    const auto better = DataManager::cardMap.find(card + 1);
    return better != DataManager::cardMap.end() && better->second->set_type == familyOf(card) ? card + 1 : 0;
}

// A soldier who already stands on the board keeps his square.
void Defence::train(int card) {
    const auto trained = [&](const Value& one) {
        return one.toInt() == card ? betterThan(card) : one.toInt();
    };
    Value hired = Value::array();
    for (const Value& one : kept["hired"])
        hired.append(trained(one));
    kept.set("hired", hired);
    for (const char* place : {"p1", "p2"})
        kept.set(place, trained(kept[place]));
}

int Defence::soldierOn(int place) const {
    return kept[place == 1 ? "p1" : "p2"].toInt();
}

void Defence::place(int first, int second) {
    kept.set("p1", first);
    kept.set("p2", second);
}

}  // namespace localserver
