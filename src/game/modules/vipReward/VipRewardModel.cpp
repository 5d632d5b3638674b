/*
 * Registers one request and passes its data on only when the reply was accepted and holds a VIP
 * record.
 */
#include "game/modules/vipReward/VipRewardModel.h"

#include "game/net/cmd/VipRewardCmd.h"
#include "game/records/vip/VipInfoData.h"

namespace game::vipReward {

void VipRewardModel::initialize() {
    const auto onReply = [this](const Reply& reply) {
        // The refusal check comes first, so a refused reply is reported even if it has no VIP
        // data.
        if (const auto vipInfo = reply.value["vipInfo"].to<VipInfoData>();
            reply.acceptedOrShowRefusal() && vipInfo)
            dispatch("InitView", vipInfo);
    };
    addService("openVipReward", VipRewardCmd::VIP_INFO, onReply, {.success = SuccessIf::NotZero});
}

}  // namespace game::vipReward
