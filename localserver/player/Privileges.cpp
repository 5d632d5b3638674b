#include "localserver/player/Privileges.h"

#include "game/manager/Privileges.h"
#include "game/records/vip/VipInfoData.h"

namespace localserver {

int privilege(const Player& player, std::string game::VipData::*field) {
    return game::privilegeOf(player.number("vip_lv"), field);
}

int privilege(const Player& player, int game::VipData::*field) {
    return game::privilegeOf(player.number("vip_lv"), field);
}

std::string adviceToRaiseVipLevel(const Player& player, const std::function<int(int vipLevel)>& limitOf) {
    const int vipLevel = player.number("vip_lv");
    for (int level = vipLevel + 1; level <= game::VipInfoData::MAX_LEVEL; ++level)
        if (limitOf(level) > limitOf(vipLevel))
            return "，提升VIP等级可增加次数";
    return "";
}

}  // namespace localserver
