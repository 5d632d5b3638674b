#include "localserver/player/Privileges.h"

#include "game/manager/DataManager.h"

namespace localserver {

namespace {

const game::VipData& pageOf(const Player& player) {
    static const auto blank = make<game::VipData>();
    const auto& levels = game::DataManager::vipInfoMap;
    const auto above = levels.upper_bound(player.number("vip_lv"));
    return above == levels.begin() ? *blank : *std::prev(above)->second;
}

}  // namespace

int privilege(const Player& player, std::string game::VipData::*line) {
    const std::string& words = pageOf(player).*line;
    return Value(words.substr(std::min(words.find_first_of("0123456789"), words.size()))).toInt();
}

int privilege(const Player& player, int game::VipData::*line) {
    return pageOf(player).*line;
}

}  // namespace localserver
