#include "localserver/battle/Fighters.h"

#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/player/Bag.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Decks.h"

namespace localserver {

namespace {

/// The highest level of players. Above this level, simulated opponents become stronger more quickly, so that
/// the best players still have rivals.
constexpr int TOP_LEVEL = 60;

int levelsBeyond(int level) {
    return std::max(0, level - TOP_LEVEL);
}

int nextComputerId() {
    static int last = -10;
    return --last;
}

std::string pictureOf(int career, int sex) {
    return std::to_string(career) + "-" + std::to_string(sex);
}

// Chooses the deck of a simulated opponent. A higher level brings more soldiers, of better quality and higher
// grades. The name decides which soldiers they are, so that each opponent keeps his own.
std::vector<int> armyOf(const std::string& name, int level) {
    const int beyond = levelsBeyond(level);
    const int quality = std::min(1 + level / 15, 6), grade = std::min(1 + level / 12 + beyond / 5, 10);
    std::vector<int> army;
    for (const auto& [id, card] : game::DataManager::cardMap)
        if (!card->isSkill && card->damage > 0 && card->grade == grade && card->lv <= quality &&
            card->lv >= quality - 2 && isFound(*card))
            army.push_back(id);
    std::seed_seq seed(name.begin(), name.end());
    std::shuffle(army.begin(), army.end(), std::minstd_rand(seed));
    army.resize(std::min<std::size_t>(army.size(), std::clamp(5 + level / 8, 5, 12) + beyond * 2 / 5));
    return army;
}

}  // namespace

Fighter fighterOf(Player& player) {
    return {.id = player.id,
            .name = player.name(),
            .level = player.number("level"),
            .hp = generalOf(player)["hp"].toInt(),
            .career = player.number("career_id"),
            .sex = player.number("sex"),
            .picture = pictureOf(player.number("career_id"), player.number("sex")),
            .deck = cardsInUse(player),
            .power = deckInUse(player)["battle_num"].toInt(),
            .wings = Bag(player).worn(game::OwnedItem::WINGS)["item_id"].toInt(),
            .prowess = prowessOf(player)};
}

Fighter absent(Fighter fighter) {
    fighter.isAbsent = true;
    return fighter;
}

Fighter computer(const std::string& name, int level) {
    return {.id = nextComputerId(),
            .name = name,
            .level = level,
            .hp = 20 + 5 * level + 10 * levelsBeyond(level),
            .deck = armyOf(name, level),
            .prowess = Prowess::ofLevel(level)};
}

Fighter computer(const Other& other) {
    Fighter fighter = computer(other.name, other.strength);
    fighter.level = other.level;
    fighter.career = other.career;
    fighter.sex = other.sex;
    fighter.picture = pictureOf(other.career, other.sex);
    fighter.power = other.power;
    return fighter;
}

}  // namespace localserver
