#include "localserver/player/Experience.h"

#include "game/controls/OpenLevels.h"
#include "localserver/player/Deeds.h"

namespace localserver {

namespace {

constexpr int BLUE_DIAMONDS_PER_LEVEL = 100;

// The armour that the player strengthens in the smithy's lesson of the guide.
constexpr int LESSON_ARMOUR = Item::CLOTH_ARMOUR;

// In the alchemy's lesson, the player decomposes a card and upgrades another. So he gets three copies of a
// soldier and some experience for cards. A deck can hold only two of the copies, so at least one is free for
// the lesson.
constexpr int SPARE_CARD = Card::SHU_SPEARMAN, SPARE_COPIES = 3, LESSON_CARD_EXPERIENCE = 200;

// The experience from one level to the next, for some levels. Between two rows, it grows evenly.
// EconomyTest.cpp checks how fast players advance.
constexpr std::pair<int, int> EXPERIENCE_BY_LEVEL[] = {{1, 100},   {5, 230},    {7, 300},    {8, 700},
                                                       {10, 1500}, {12, 1800},  {13, 3400},  {15, 5600},
                                                       {20, 9000}, {28, 22000}, {43, 34000}, {60, 350000}};

}  // namespace

int experienceForNextLevel(int level) {
    level = std::clamp(level, 1, MAX_LEVEL);
    const auto upperRow =
        std::ranges::find_if(EXPERIENCE_BY_LEVEL, [=](const auto& one) { return one.first >= level; });
    const auto [lowerLevel, lowerExperience] = level > 1 ? upperRow[-1] : upperRow[0];
    return lowerExperience + (level - lowerLevel) * (upperRow->second - lowerExperience) /
                                 std::max(1, upperRow->first - lowerLevel);
}

void addExperience(Player& player, int points) {
    int level = std::clamp(player.number("level"), 1, MAX_LEVEL);
    const int previousLevel = level;
    std::int64_t experience = std::int64_t{player.number("exp")} + std::max(0, points);
    for (; level < MAX_LEVEL && experience >= experienceForNextLevel(level); ++level)
        experience -= experienceForNextLevel(level);
    player.set("max_exp", experienceForNextLevel(level));
    player.set("exp", static_cast<int>(std::min<std::int64_t>(experience, experienceForNextLevel(level))));
    if (level == previousLevel)
        return;
    player.add("gold_ticket", (level - previousLevel) * BLUE_DIAMONDS_PER_LEVEL);
    setLevel(player, level);
}

void setLevel(Player& player, int level) {
    const int previousLevel = player.number("level");
    const auto opensBuilding = [&](game::FeatureName building) {
        return previousLevel < game::requiredLevel(building) && level >= game::requiredLevel(building);
    };
    if (opensBuilding("铁匠铺") && player.itemCount(LESSON_ARMOUR) == 0)
        player.addItem(LESSON_ARMOUR, 1);
    if (opensBuilding("卡牌进化")) {
        player.addCard(SPARE_CARD, SPARE_COPIES);
        addCardExperience(player, LESSON_CARD_EXPERIENCE);
    }
    player.set("level", level);
    player.recordDeed(Deed::ReachedLevel, level);
}

void addCardExperience(Player& player, int points) {
    player.own("alchemy").set("pool", player.own("alchemy")["pool"].toInt() + points);
}

}  // namespace localserver
