#include "localserver/player/Privileges.h"

#include "game/manager/Privileges.h"

namespace localserver {

int privilege(const Player& player, std::string game::VipData::*field) {
    return game::privilegeOf(player.number("vip_lv"), field);
}

int privilege(const Player& player, int game::VipData::*field) {
    return game::privilegeOf(player.number("vip_lv"), field);
}

}  // namespace localserver
