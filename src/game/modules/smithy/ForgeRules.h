// The rules of the forge that the client needs to know: which value of a piece of equipment rises, how much,
// and when the server would refuse a request.
#pragma once

#include "game/records/smithy/EquipData.h"
#include "game/utils/Basics.h"

namespace game::smithy {

/// The value of a piece of equipment that strengthening raises.
struct Stat {
    const char* captionKey;
    /// The name of an icon, for use in markup between "#!" and "#".
    const char* icon;
    /// The field of the piece that holds the gain from the last strengthening.
    int ItemData::*gainField;
};
/// Returns the value that strengthening raises for this piece, or null if it is not known.
const Stat* statOf(const EquipData& piece);
/// Returns the name of the value that strengthening raises, with a colon, such as "攻击:". Returns "" if the
/// value is not known.
std::string statCaption(const EquipData& piece);
/// Returns the value that the piece has at this level, or none if the table has no number for it.
Value statAtLevel(const EquipData& piece, int level);
std::uint32_t qualityColour(int quality);

bool needsBreakthrough(const EquipData& piece);
/// Returns the language key of the reason why the piece can't reach a higher level, or null if it can. It
/// does not matter whether the next level needs a breakthrough. A null piece stands for an empty slot.
const char* strengthenRefusalKey(const EquipData* piece);
/// Returns the language key of the reason why the target can't inherit the level of the source, or null if it
/// can.
const char* inheritRefusalKey(const EquipData& source, const EquipData& target);
/// Returns the level that the target will have after the inheritance.
int inheritedLevel(const EquipData& source, const EquipData& target);

}  // namespace game::smithy
