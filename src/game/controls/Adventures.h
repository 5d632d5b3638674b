// The adventures: the features that the menu 历练 opens. The menu, the city and the local server all use this
// table. A new adventure needs a position in AdventureFlag, a row here, and its level in OpenLevels.h.
// MenusTest.cpp lists the whole menu, so add the new icon there too.
#pragma once

#include <algorithm>
#include <iterator>

#include "game/controls/OpenLevels.h"

namespace game {

/// The server sends one number for each adventure, in the list "adventure_flag".
struct AdventureFlag {
    /// The position of each adventure in that list. Add new ones at the end, because the server and all
    /// clients must agree on the order. The names are those of the features.
    enum Position {
        TRADE,
        SKY_CITY,
        ONLINE_ACTIVITY,
        ASTROLOGY,
        FISH,
        BOSS_BATTLE,
        DOWN_CITY,
        PASS_FUNS,
        DEATH_GAME,
        COUNT
    };

    /// For an adventure with badges: it is over, or the player's level is too low for it. Its icon is hidden.
    static constexpr int OVER = 2;
    /// For DOWN_CITY: the underground city will soon start again. Its icon is visible, but no player can
    /// enter.
    static constexpr int RESETTING = 4;
};

struct Adventure {
    /// The name of the icon. The caption that players read is part of the picture, and can be different.
    FeatureName name;
    /// The module that the icon opens.
    const char* feature;
    /// Its name in content/catalogue/city.txt.
    const char* picture;
    AdventureFlag::Position flagPosition;
    /// If this is true, the flag 0 means open, 1 means open with something new, which a badge shows, and 2
    /// means over, or closed for this player. If it is false, 0 means closed, every other number means open,
    /// and the icon never has a badge.
    bool hasBadge = true;
};

/// The order is the one in the menu.
inline constexpr Adventure ADVENTURES[] = {
    {"在线活动", "onlineActivity", "online-activity-button-up-skin", AdventureFlag::ONLINE_ACTIVITY},
    {"占星", "astrology", "divination/divination-icon", AdventureFlag::ASTROLOGY},
    {"水族箱", "Fish", "fish/fish-icon", AdventureFlag::FISH},
    {"贸易车队", "trade", "trade-icon", AdventureFlag::TRADE},
    {"天空之城", "skyCity", "sky/sky-icon", AdventureFlag::SKY_CITY},
    {"Boss战", "bossBattle", "boss/bossBattle_icon", AdventureFlag::BOSS_BATTLE},
    {"地下王城", "downCity", "undertomb/image", AdventureFlag::DOWN_CITY, false},
    {"闯关", "passFuns", "chuangguan", AdventureFlag::PASS_FUNS, false},
    {"死亡游戏", "deathGame", "deathGame/dead", AdventureFlag::DEATH_GAME, false},
};

/// Returns the adventure whose flag has this position.
constexpr const Adventure& adventureAt(AdventureFlag::Position position) {
    return *std::ranges::find(ADVENTURES, position, &Adventure::flagPosition);
}

static_assert(
    [] {
        for (int position = 0; position < AdventureFlag::COUNT; ++position)
            if (std::ranges::count(ADVENTURES, position, &Adventure::flagPosition) != 1)
                return false;
        return std::size(ADVENTURES) == AdventureFlag::COUNT;
    }(),
    "Every position in AdventureFlag needs exactly one row in ADVENTURES.");

}  // namespace game
