// The player levels at which the features open. The buildings, the adventures menu, the icons and the guide
// all use this table.
//
//     if (player.level >= requiredLevel("占星")) ...
#pragma once

#include <string_view>

namespace game {

struct OpenLevel {
    /// The Chinese name of the feature.
    std::string_view name;
    /// The lowest player level at which the feature is open.
    int level;
    /// The step of the guide that explains the feature, or 0 if there is none.
    int guideStep = 0;
    /// True if the guide shows the player where to tap. The city then hides its own arrow.
    bool showsWhereToTap = false;
};

/// If several features open at once, the guide explains them in this order.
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

/// Returns the name under which players know a feature of OPEN_LEVELS.
constexpr std::string_view captionOf(std::string_view feature) {
    return feature == "行商"       ? "贸易车队"
           : feature == "卡牌进化" ? "卡牌升级"
           : feature == "在线活动" ? "钻石争夺"
           : feature == "地下王城" ? "地下王陵"
           : feature == "闯关"     ? "过关斩将"
                                   : feature;
}

/// The name of a feature in OPEN_LEVELS. Any other name does not compile.
struct FeatureName {
    /// Stands for everything that is always open and has no row.
    constexpr FeatureName() = default;
    consteval FeatureName(const char* name) : text(name), level(levelOf(name)) {}

    constexpr operator std::string_view() const { return text; }

    const char* text = "";
    int level = 0;

private:
    static consteval int levelOf(std::string_view name) {
        // The button of the caravans has a different name than the feature.
        if (name == "贸易车队")
            name = "行商";
        for (const OpenLevel& row : OPEN_LEVELS)
            if (row.name == name)
                return row.level;
        throw "OPEN_LEVELS has no feature with this name.";
    }
};

/// Returns the player level at which a feature opens.
constexpr int requiredLevel(FeatureName feature) {
    return feature.level;
}

}  // namespace game
