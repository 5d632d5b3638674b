#include "game/modules/Buyone/BuyModel.h"

#include "game/base/Say.h"
#include "game/net/cmd/BuyoneCmd.h"

namespace game::buyone {

void BuyModel::initialize() {
    addOpen("getBuy", BuyoneCmd::DEST, BuyoneCmd::BUY_ONE_GIVE_ONE, {.covers = false});
    const auto onExchanged = [this](const Reply& reply) {
        if (reply.value.isNone())
            return;
        sayMessageOf(reply);
        refresh();
    };
    addService("ChangeBuyone", BuyoneCmd::DEST, BuyoneCmd::CHANGE_TWO_FOR_ONE, onExchanged,
               {.result = ResultAt::TopLevel, .covers = false, .once = true, .asksAgain = "getBuy"});
}

}  // namespace game::buyone
