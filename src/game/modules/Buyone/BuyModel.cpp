#include "game/modules/Buyone/BuyModel.h"

#include "game/base/Say.h"
#include "game/net/Unanswered.h"
#include "game/net/cmd/BuyoneCmd.h"

namespace game::buyone {

void BuyModel::initialize() {
    addOpen("getBuy", BuyoneCmd::DEST, BuyoneCmd::BUY_ONE_GIVE_ONE, {.covers = false});
    const auto onExchanged = [this](const Reply& reply) {
        // Requests that do not cover the screen report no missing reply, so this is done here.
        if (reply.value.isNone())
            return tellUnanswered(Unanswered::MaybePaid);
        sayMessageOf(reply);
        refresh();
    };
    addService("ChangeBuyone", BuyoneCmd::DEST, BuyoneCmd::CHANGE_TWO_FOR_ONE, onExchanged,
               {.result = ResultAt::TopLevel, .covers = false, .spends = true, .asksAgain = "getBuy"});
}

}  // namespace game::buyone
