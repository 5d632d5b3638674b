#include "game/modules/smithy/ForgeRules.h"

#include <algorithm>
#include <map>

#include "game/manager/DataManager.h"
#include "game/utils/Hooks.h"

namespace game::smithy {

namespace {

constexpr int LEVELS_PER_BREAKTHROUGH = 10;

// The values that strengthening can raise, in the order of their codes in the strengthening table. Two names
// of fields are misleading: `i_tough` holds the gain in hit chance, and `i_hit` the gain in toughness.
constexpr Stat STATS[] = {
    {"chuanzhangshengming", "shengming", &ItemData::i_hp},
    {"yingxiongbaoji", "gongji", &ItemData::i_h_baoji},
    {"shibingbaoji", "baoji", &ItemData::i_s_baoji},
    {"shibinggedang", "gedang", &ItemData::i_s_gedang},
    {"yingxiongmingzhong", "mingzhong", &ItemData::i_tough},
    {"chuanzhangrenxing", "renxing", &ItemData::i_hit},
};
// The code for each `equip_type`. For a type without an entry, the strengthening table gives the code.
const std::map<int, int> CODE_OF_TYPE{{1, 2}, {2, 1}, {3, 4}, {5, 3}, {6, 6}, {7, 5}};

std::int64_t priceOf(const EquipData& piece, int level) {
    return DataManager::getItemStrengthByID(piece.equip_type, piece.quality, level);
}

}  // namespace

const Stat* statOf(const EquipData& piece) {
    const auto entry = CODE_OF_TYPE.find(piece.equip_type);
    const int code = entry != CODE_OF_TYPE.end()
                         ? entry->second
                         : Value(DataManager::getItemStrengthDesc(piece.item_id)).toInt();
    return code >= 1 && code <= std::ssize(STATS) ? &STATS[code - 1] : nullptr;
}

std::string statCaption(const EquipData& piece) {
    const Stat* stat = statOf(piece);
    return stat ? hooks().textFor(stat->captionKey) + ":" : "";
}

Value statAtLevel(const EquipData& piece, int level) {
    const std::string values = DataManager::getItemStrengthDescIncrease(piece.item_id, level);
    return values.empty() ? Value() : Value(Value(values).toInt());
}

std::uint32_t qualityColour(int quality) {
    constexpr std::uint32_t COLOURS[] = {0xFFFFFF, 0x00FF00, 0x00FFFF, 0xFF00FF, 0xFF8000, 0xFF0000};
    return COLOURS[quality >= 1 && quality <= std::ssize(COLOURS) ? quality - 1 : 0];
}

bool needsBreakthrough(const EquipData& piece) {
    return piece.intensifyLv > 1 && piece.intensifyLv % LEVELS_PER_BREAKTHROUGH == 0;
}

const char* strengthenRefusalKey(const EquipData* piece) {
    if (!piece)
        return "smithy_qingfangruqianghuazhuangbei";
    return piece->intensifyLv >= piece->max_lv ? "smithy_zuigaoji" : nullptr;
}

const char* inheritRefusalKey(const EquipData& source, const EquipData& target) {
    if (source.equip_type != target.equip_type)
        return "smithy_butongbuwei";
    if (target.intensifyLv != 0)
        return "smithy_yiqianghua";
    if (source.intensifyLv < LEVELS_PER_BREAKTHROUGH)
        return "smithy_weigouji";
    return source.item_name == target.item_name ? "smithy_dangqianzhuangbeiwufajicheng" : nullptr;
}

// 80 % of the silver that was spent on the source is spent on the target. If the silver pays only a part of
// the last level, the target reaches this level nevertheless.
int inheritedLevel(const EquipData& source, const EquipData& target) {
    std::int64_t silver = 0;
    for (int level = 1; level <= std::min(source.intensifyLv, source.max_lv); ++level)
        silver += priceOf(source, level);
    silver = (silver * 4 + 4) / 5;
    int level = 0;
    while (silver > 0 && level < target.max_lv)
        silver -= priceOf(target, ++level);
    return level;
}

}  // namespace game::smithy
