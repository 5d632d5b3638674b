/*
 * Looks up what a VIP level allows in the table of VIP data, and reads one field of it through a
 * member pointer. The versions that take a player first read his level from "vip_lv" and then use
 * the lookup by level.
 */
#include "localserver/player/Privileges.h"

#include "game/manager/DataManager.h"
#include "game/records/vip/VipInfoData.h"

namespace localserver {

namespace {

// Returns the data of this level or of the next lower one that is in the table.
const game::VipData& dataOfLevel(int vipLevel) {
    static const auto noData = make<game::VipData>();
    const auto& levels = game::DataManager::vipInfoMap;
    // upper_bound() finds the first level above this one, so the entry before it is the match.
    // With levels 1, 3 and 6, level 5 gets the data of 3, and level 0 gets `noData`.
    const auto nextLevel = levels.upper_bound(vipLevel);
    return nextLevel == levels.begin() ? *noData : *std::prev(nextLevel)->second;
}

}  // namespace

int privilegeOf(int vipLevel, std::string game::VipData::*field) {
    const std::string& text = dataOfLevel(vipLevel).*field;
    // Without a digit, the position is npos, for which substr() would throw. std::min turns it
    // into the end of the text, which leaves an empty text.
    return Value(text.substr(std::min(text.find_first_of("0123456789"), text.size()))).toInt();
}

int privilegeOf(int vipLevel, int game::VipData::*field) {
    return dataOfLevel(vipLevel).*field;
}

int privilege(const Player& player, std::string game::VipData::*field) {
    return privilegeOf(player.number("vip_lv"), field);
}

int privilege(const Player& player, int game::VipData::*field) {
    return privilegeOf(player.number("vip_lv"), field);
}

std::string adviceToRaiseVipLevel(const Player& player, const std::function<int(int vipLevel)>& limitOf) {
    const int vipLevel = player.number("vip_lv");
    for (int level = vipLevel + 1; level <= game::VipInfoData::MAX_LEVEL; ++level)
        if (limitOf(level) > limitOf(vipLevel))
            return "，提升VIP等级可增加次数";
    return "";
}

}  // namespace localserver
