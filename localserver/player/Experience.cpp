#include "localserver/player/Experience.h"

namespace localserver {

namespace {

constexpr int HIGHEST_LEVEL = 60;
constexpr int BLUE_DIAMONDS_A_LEVEL = 100;

int neededAt(int level) {
    return std::max(100, level * level * 5 / 2);
}

}  // namespace

void gainExperience(Player& player, int points) {
    int level = std::clamp(player.number("level"), 1, HIGHEST_LEVEL);
    const int before = level;
    std::int64_t held = std::int64_t{player.number("exp")} + std::max(0, points);
    for (; level < HIGHEST_LEVEL && held >= neededAt(level); ++level)
        held -= neededAt(level);
    player.set("max_exp", neededAt(level));
    player.set("exp", static_cast<int>(std::min<std::int64_t>(held, neededAt(level))));
    if (level == before)
        return;
    player.add("gold_ticket", (level - before) * BLUE_DIAMONDS_A_LEVEL);
    player.set("level", level);
}

void gainCardExperience(Player& player, int points) {
    player.own("alchemy").set("pool", player.own("alchemy")["pool"].toInt() + points);
}

}  // namespace localserver
