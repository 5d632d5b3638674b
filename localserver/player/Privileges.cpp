#include "localserver/player/Privileges.h"

#include "game/manager/Privileges.h"

namespace localserver {

int privilege(const Player& player, std::string game::VipData::*line) {
    return game::privilegeOf(player.number("vip_lv"), line);
}

int privilege(const Player& player, int game::VipData::*line) {
    return game::privilegeOf(player.number("vip_lv"), line);
}

}  // namespace localserver
