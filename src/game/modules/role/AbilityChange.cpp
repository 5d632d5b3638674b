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

const OwnedItem* ifItCounts(const OwnedItem* piece) {
    return piece && !piece->isEmpty() && piece->equip_type != OwnedItem::WINGS ? piece : nullptr;
}

/// Returns none if the table has no value at this index.
Value valueOf(const OwnedItem& piece, std::size_t position) {
    const std::string all = DataManager::getItemStrengthDescIncrease(piece.item_id, piece.intensifyLv);
    const auto values = split(all, ',');
    return position < values.size() && !values[position].empty() ? Value(values[position]) : Value();
}

/// Returns the change of one value, which is negative for a loss. Returns none if the table lacks one of the
/// two values.
Value difference(const OwnedItem* leaving, const OwnedItem* entering, std::size_t position, bool isOnlyStat) {
    const Value before = leaving ? valueOf(*leaving, position) : 0,
                after = entering ? valueOf(*entering, position) : 0;
    if (leaving && entering && isOnlyStat)
        return after.toInt64() - before.toInt64();
    return before.isNone() || after.isNone() ? Value() : Value(after.toReal() - before.toReal());
}

}  // namespace

std::vector<Ref<RoleEquipChangeData>> abilityChange(const OwnedItem* leaving, const OwnedItem* entering) {
    leaving = ifItCounts(leaving);
    entering = ifItCounts(entering);
    std::vector<Ref<RoleEquipChangeData>> lines;
    if (!leaving && !entering)
        return lines;
    const std::string codes = DataManager::getItemStrengthDesc((leaving ? leaving : entering)->item_id);
    const auto kinds = split(codes, ',');
    for (std::size_t i = 0; i < kinds.size(); ++i) {
        const int kind = Value(kinds[i]).toInt();
        const Value change = difference(leaving, entering, i, kinds.size() == 1);
        if (kind < 1 || kind > std::ssize(STAT_NAMES) || change.isNone())
            continue;
        const bool isLoss = !entering || change.toReal() < 0;
        const auto& line = lines.emplace_back(make<RoleEquipChangeData>());
        line->wordStr =
            text(STAT_NAMES[kind - 1]) + (isLoss ? " -" : " +") + Value(std::abs(change.toReal())).toText();
        line->changeType = isLoss ? RoleEquipChangeData::LOSS : RoleEquipChangeData::GAIN;
    }
    return lines;
}

}  // namespace game::role
