// How long sweeps take: a VIP's are done in a fraction of the time.
#pragma once

#include "game/manager/DataManager.h"
#include "game/records/common/VipData.h"
#include "game/records/map/CampaignRules.h"

namespace game {

inline int secondsToSweep(int sweeps, int vipLevel) {
    const auto vip = DataManager::vipInfoMap.find(vipLevel);
    const int speed = vip == DataManager::vipInfoMap.end() ? 1 : std::max(1, vip->second->fight_perflop);
    return (sweeps * Sweep::SECONDS + speed - 1) / speed;
}

}  // namespace game
