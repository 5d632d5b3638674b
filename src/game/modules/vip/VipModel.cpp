/*
 * Registers the "openVip" request, and passes the value of an accepted reply on as the OPENED
 * event.
 */
#include "game/modules/vip/VipModel.h"

#include "game/net/cmd/VipCmd.h"

namespace game::vip {

void VipModel::initialize() {
    const auto onReply = [this](const Reply& reply) {
        if (reply.acceptedOrShowRefusal())
            dispatch(OPENED, reply.value);
    };
    addService("openVip", VipCmd::VIP_INFO, onReply, {.success = SuccessIf::NotZero});
}

}  // namespace game::vip
