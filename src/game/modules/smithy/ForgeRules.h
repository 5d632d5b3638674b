// What the forge knows by itself of a piece of equipment.
#pragma once

#include "game/base/Basics.h"
#include "game/records/smithy/EquipData.h"

namespace game::smithy {

/// The value that a piece raises.
struct Stat {
    const char* captionKey;
    /// Among words, between "#!" and "#".
    const char* icon;
    /// Where a stroke's gain is noted.
    int ItemData::*gain;
};
/// Null for a piece that the tables do not know.
const Stat* statOf(const EquipData& piece);
/// "攻击:"
std::string statCaption(const EquipData& piece);
/// None where the table has no number.
Value statAt(const EquipData& piece, int level);
std::uint32_t qualityColour(int quality);

bool needsBreakthrough(const EquipData& piece);
/// The key of the words that say why it can't be struck; null when it can. There may be no piece.
const char* strokeRefusal(const EquipData* piece);
/// The same for passing a level on.
const char* inheritRefusal(const EquipData& source, const EquipData& target);
/// The level that the target can expect.
int inheritedLevel(const EquipData& source, const EquipData& target);

}  // namespace game::smithy
