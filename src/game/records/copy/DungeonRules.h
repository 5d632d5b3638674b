// The rules for dungeons that the client and the local server share.
#pragma once

#include <string>

#include "engine/core/Value.h"

namespace game {

constexpr int FIRST_DUNGEON_ID = 170001;
/// The simulated player who fights beside the player in the first dungeon.
constexpr int MILITIA_ID = 1, MILITIA_LEVEL = 8;
/// The refusal when a player wants to fight beside a real player in the first dungeon.
constexpr const char* REAL_PARTNER_REFUSAL = "与真人组队不能选择8级副本";
/// The background of the battle in every treasure cave.
constexpr int TREASURE_CAVE_BACKGROUND = 3111;

/// Returns whether this id belongs to a treasure cave and not to a dungeon.
constexpr bool isTreasureCave(int copyId) {
    return copyId > 171000;
}

/// Returns how many cards the player can turn over for free after a victory. `finishedToday` is the number of
/// dungeons that he had already finished today.
constexpr int freeFlipCount(int finishedToday) {
    return finishedToday < 3 ? 2 : finishedToday < 6 ? 1 : 0;
}

/// One possible reward of a dungeon, read from a text such as "1111001|i" or "1000|S".
struct DungeonReward {
    explicit DungeonReward(const std::string& entry)
        : id(entry.substr(0, entry.find('|'))), kind(entry.substr(entry.find('|') + 1)) {}

    bool isItem() const { return kind == "i"; }
    bool isCard() const { return kind == "c"; }
    bool isSilver() const { return kind == "S"; }
    bool isGold() const { return kind == "G" || kind == "g"; }
    /// Returns the id of the item or the card, or the amount of the currency.
    int idOrAmount() const { return engine::Value(id).toInt(); }

    std::string id, kind;
};

}  // namespace game
