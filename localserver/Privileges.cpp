/*
 * Reads the number out of a VIP level's descriptive text, for the highest level in the table that
 * the player has reached.
 */
#include "localserver/Privileges.h"

#include "game/manager/DataManager.h"

namespace localserver {

int privilege(const Player& player, std::string game::VipData::*line) {
    const auto& levels = game::DataManager::vipInfoMap;
    const auto above = levels.upper_bound(player.number("vip_lv"));
    // The player is below the lowest level in the table, so there is no entry before `above`.
    if (above == levels.begin())
        return 0;
    const std::string& words = (*std::prev(above)->second).*line;
    // Without a digit, find_first_of() returns npos. The minimum turns this into the text's
    // length, because substr() would throw for a larger position.
    return Value(words.substr(std::min(words.find_first_of("0123456789"), words.size()))).toInt();
}

}  // namespace localserver
