#include "localserver/player/Experience.h"

#include "game/controls/OpenLevels.h"
#include "localserver/player/Deeds.h"

namespace localserver {

namespace {

constexpr int BLUE_DIAMONDS_A_LEVEL = 100;

// For the lessons: an armour to strengthen, cards to decompose, and experience to upgrade a card. A deck
// holds two copies of a card, so of three copies the player can spare one.
constexpr int LESSON_ARMOUR = 1111018, SPARE_CARD = 1, SPARE_COPIES = 3, CARD_EXPERIENCE_FOR_A_LESSON = 200;

// Levels and the experience that they need. Between two rows, it grows evenly. These values let the player
// reach twenty levels on the first evening, and the next twenty in a week with an hour a day. Something new
// opens every quarter of an hour. The last levels take very long.
constexpr std::pair<int, int> NEEDED[] = {{1, 100},    {5, 230},    {7, 300},    {8, 700},
                                          {10, 1500},  {12, 1800},  {13, 3400},  {15, 5600},
                                          {20, 10000}, {28, 22000}, {43, 34000}, {60, 350000}};

}  // namespace

int experienceAt(int level) {
    level = std::clamp(level, 1, HIGHEST_LEVEL);
    const auto above = std::ranges::find_if(NEEDED, [=](const auto& one) { return one.first >= level; });
    const auto [from, least] = level > 1 ? above[-1] : above[0];
    return least + (level - from) * (above->second - least) / std::max(1, above->first - from);
}

void gainExperience(Player& player, int points) {
    int level = std::clamp(player.number("level"), 1, HIGHEST_LEVEL);
    const int before = level;
    std::int64_t held = std::int64_t{player.number("exp")} + std::max(0, points);
    for (; level < HIGHEST_LEVEL && held >= experienceAt(level); ++level)
        held -= experienceAt(level);
    player.set("max_exp", experienceAt(level));
    player.set("exp", static_cast<int>(std::min<std::int64_t>(held, experienceAt(level))));
    if (level == before)
        return;
    player.add("gold_ticket", (level - before) * BLUE_DIAMONDS_A_LEVEL);
    reachLevel(player, level);
}

void reachLevel(Player& player, int level) {
    const int before = player.number("level");
    const auto opens = [&](std::string_view house) {
        return before < game::openLevel(house) && level >= game::openLevel(house);
    };
    if (opens("铁匠铺") && player.items(LESSON_ARMOUR) == 0)
        player.addItem(LESSON_ARMOUR, 1);
    if (opens("卡牌进化")) {
        player.addCard(SPARE_CARD, SPARE_COPIES);
        gainCardExperience(player, CARD_EXPERIENCE_FOR_A_LESSON);
    }
    player.set("level", level);
    player.did(Deed::ReachedLevel, level);
}

void gainCardExperience(Player& player, int points) {
    player.own("alchemy").set("pool", player.own("alchemy")["pool"].toInt() + points);
}

}  // namespace localserver
