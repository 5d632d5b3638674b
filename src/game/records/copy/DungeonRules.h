// What client and server both know of dungeons.
#pragma once

#include <string>

#include "engine/core/Value.h"

namespace game {

/// The first one is played beside the computer's militia, who has the second seat.
constexpr int FIRST_DUNGEON = 170001;
constexpr int MILITIA_ID = 1, MILITIA_LEVEL = 8;
/// What a player reads who wants a real partner there.
constexpr const char* NO_REAL_PARTNER = "与真人组队不能选择8级副本";
/// The battle's background in every treasure cave.
constexpr int TREASURE_SCENE = 3111;
/// The player's fight_flag while a battle is open.
constexpr int IN_DUNGEON_BATTLE = 3, IN_TREASURE_BATTLE = 7;

constexpr bool isTreasure(int copyId) {
    return copyId > 171000;
}

/// After a victory, for a player who had so many runs today before it.
constexpr int freeFlipsAfter(int runs) {
    return runs < 3 ? 2 : runs < 6 ? 1 : 0;
}

/// An entry of a dungeon's drops, such as "1111001|i" or "1000|S".
struct Drop {
    explicit Drop(const std::string& entry)
        : id(entry.substr(0, entry.find('|'))), kind(entry.substr(entry.find('|') + 1)) {}

    bool isItem() const { return kind == "i"; }
    bool isCard() const { return kind == "c"; }
    bool isSilver() const { return kind == "S"; }
    bool isGold() const { return kind == "G" || kind == "g"; }
    /// The id of an item or a card, the amount of a currency.
    int number() const { return engine::Value(id).toInt(); }

    std::string id, kind;
};

}  // namespace game
