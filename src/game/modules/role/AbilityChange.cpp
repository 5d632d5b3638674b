#include "game/modules/role/AbilityChange.h"

#include <cmath>

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"

namespace game::role {

namespace {

/// The language keys for the codes of the strengthening table, from code 1.
constexpr const char* STAT_NAMES[] = {"role_heroHp", "role_gongji",        "role_baoji",
                                      "role_gedang", "role_armymingzhong", "role_armyrenxin"};

const OwnedItem* pieceWithStats(const OwnedItem* piece) {
    return piece && !piece->isEmpty() && piece->equip_type != OwnedItem::WINGS ? piece : nullptr;
}

/// Returns none if the table has no value at this index.
Value valueOf(const OwnedItem& piece, std::size_t index) {
    const std::string joinedValues =
        DataManager::getItemStrengthDescIncrease(piece.item_id, piece.intensifyLv);
    const auto values = split(joinedValues, ',');
    return index < values.size() && !values[index].empty() ? Value(values[index]) : Value();
}

/// Returns the change of one value, which is negative for a loss. Returns none if the table lacks one of the
/// two values. If `isOnlyStat` is true and there are two pieces, a missing value counts as 0.
Value difference(const OwnedItem* oldPiece, const OwnedItem* newPiece, std::size_t index, bool isOnlyStat) {
    const Value before = oldPiece ? valueOf(*oldPiece, index) : 0,
                after = newPiece ? valueOf(*newPiece, index) : 0;
    if (oldPiece && newPiece && isOnlyStat)
        return after.toInt64() - before.toInt64();
    return before.isNone() || after.isNone() ? Value() : Value(after.toReal() - before.toReal());
}

}  // namespace

std::vector<Ref<RoleEquipChangeData>> abilityChange(const OwnedItem* oldPiece, const OwnedItem* newPiece) {
    oldPiece = pieceWithStats(oldPiece);
    newPiece = pieceWithStats(newPiece);
    std::vector<Ref<RoleEquipChangeData>> lines;
    if (!oldPiece && !newPiece)
        return lines;
    const std::string joinedCodes =
        DataManager::getItemStrengthDesc((oldPiece ? oldPiece : newPiece)->item_id);
    const auto statCodes = split(joinedCodes, ',');
    for (std::size_t i = 0; i < statCodes.size(); ++i) {
        const int statCode = Value(statCodes[i]).toInt();
        const Value change = difference(oldPiece, newPiece, i, statCodes.size() == 1);
        if (statCode < 1 || statCode > std::ssize(STAT_NAMES) || change.isNone())
            continue;
        const bool isLoss = !newPiece || change.toReal() < 0;
        const auto& line = lines.emplace_back(make<RoleEquipChangeData>());
        line->wordStr = text(STAT_NAMES[statCode - 1]) + (isLoss ? " -" : " +") +
                        Value(std::abs(change.toReal())).toText();
        line->changeType = isLoss ? RoleEquipChangeData::LOSS : RoleEquipChangeData::GAIN;
    }
    return lines;
}

}  // namespace game::role
