#include "game/modules/Buyone/BuyModel.h"

#include "game/base/Notices.h"
#include "game/net/UnansweredNotice.h"
#include "game/net/cmd/BuyoneCmd.h"

namespace game::buyone {

void BuyModel::initialize() {
    addOpenRequest("getBuy", BuyoneCmd::BUY_ONE_GIVE_ONE, {.coversScreen = false});
    const auto onExchanged = [this](const Reply& reply) {
        // No reply has come, so tell the player that he may have paid nevertheless.
        if (reply.value.isNone())
            return showUnansweredNotice(UnansweredNotice::MaybePaid);
        showMessageOf(reply);
        refresh();
    };
    addService(
        "ChangeBuyone", BuyoneCmd::CHANGE_TWO_FOR_ONE, onExchanged,
        {.result = ResultAt::TopLevel, .coversScreen = false, .spends = true, .reloadService = "getBuy"});
}

}  // namespace game::buyone
