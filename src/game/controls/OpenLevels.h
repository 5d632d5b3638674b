// From which level a feature is open. Houses, the adventure menu, icons and guides all ask here.
//
//     if (player.level >= openLevel("占星")) ...
#pragma once

#include <string_view>

namespace game {

struct OpenLevel {
    /// As the city's buttons call it.
    std::string_view name;
    int level;
    /// The step at which the guide begins to explain it, if it does.
    int guideStep = 0;
    /// The guide leads the player's finger there, so that nothing else may point anywhere meanwhile.
    bool isLed = false;
};

/// In the order in which the guides follow one another.
inline constexpr OpenLevel OPEN_LEVELS[] = {
    {"摇钱树", 0},
    {"副本", 8, 19000, true},
    {"抽奖", 10},
    {"竞技场", 11, 20000, true},
    {"铁匠铺", 13, 21000, true},
    {"卡牌进化", 14, 22000, true},
    {"在线活动", 15},
    {"Boss战", 15},
    {"水族箱", 16},
    {"地下王城", 18, 32000, true},
    {"军团", 20, 25000},
    {"占星", 25, 23000, true},
    {"闯关", 30, 29000},
    {"行商", 32, 24000, true},
    {"天空之城", 35, 27000},
    {"死亡游戏", 38, 30000},
    {"魔化卡牌", 43, 31000},
    {"联盟", 100},
};

/// 0 for a feature that is always open.
constexpr int openLevel(std::string_view name) {
    // The caravan has a name of its own on its button.
    if (name == "贸易车队")
        name = "行商";
    for (const OpenLevel& row : OPEN_LEVELS)
        if (row.name == name)
            return row.level;
    return 0;
}

}  // namespace game
