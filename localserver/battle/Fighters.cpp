#include "localserver/battle/Fighters.h"

#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/player/Bag.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Experience.h"

namespace localserver {

namespace {

// Above the highest level of players, simulated opponents become stronger more quickly, so that the best
// players still have rivals.
int levelsAboveMax(int level) {
    return std::max(0, level - MAX_LEVEL);
}

int nextSimulatedId() {
    static int lastId = -10;
    return --lastId;
}

std::string pictureOf(int career, int sex) {
    return std::to_string(career) + "-" + std::to_string(sex);
}

// Chooses the deck of a simulated opponent. A higher level brings more units, of better quality and higher
// grades. The name decides which units they are, so that each opponent keeps his own.
std::vector<int> simulatedDeck(const std::string& name, int level) {
    const int levelsAbove = levelsAboveMax(level);
    const int quality = std::min(1 + level / 15, 6), grade = std::min(1 + level / 12 + levelsAbove / 5, 10);
    std::vector<int> deck;
    for (const auto& [id, card] : game::DataManager::cardMap)
        if (!card->isSkill && card->damage > 0 && card->grade == grade && card->lv <= quality &&
            card->lv >= quality - 2 && isOriginalForm(*card))
            deck.push_back(id);
    // A char has a sign only on some processors, but an opponent must have the same deck on all of them.
    const std::vector<signed char> bytes(name.begin(), name.end());
    std::seed_seq seed(bytes.begin(), bytes.end());
    std::shuffle(deck.begin(), deck.end(), std::minstd_rand(seed));
    deck.resize(std::min<std::size_t>(deck.size(), std::clamp(5 + level / 8, 5, 12) + levelsAbove * 2 / 5));
    return deck;
}

}  // namespace

Fighter fighterOf(Player& player) {
    return {.id = player.id,
            .name = player.name(),
            .level = player.number("level"),
            .hp = generalInfoOf(player)["hp"].toInt(),
            .career = player.number("career_id"),
            .sex = player.number("sex"),
            .picture = pictureOf(player.number("career_id"), player.number("sex")),
            .deck = battleCardsInUse(player),
            .power = deckInUse(player)["battle_num"].toInt(),
            .wings = Bag(player).wornItem(game::OwnedItem::WINGS)["item_id"].toInt(),
            .combatStats = combatStatsOf(player)};
}

Fighter asAbsent(Fighter fighter) {
    fighter.isAbsent = true;
    return fighter;
}

Fighter simulatedFighter(const std::string& name, int level) {
    return {.id = nextSimulatedId(),
            .name = name,
            .level = level,
            .hp = 20 + 5 * level + 10 * levelsAboveMax(level),
            .deck = simulatedDeck(name, level),
            .combatStats = CombatStats::ofLevel(level)};
}

Fighter simulatedFighter(const SimulatedPlayer& player) {
    Fighter fighter = simulatedFighter(player.name, player.strength);
    fighter.level = player.level;
    fighter.career = player.career;
    fighter.sex = player.sex;
    fighter.picture = pictureOf(player.career, player.sex);
    fighter.power = player.power;
    return fighter;
}

}  // namespace localserver
