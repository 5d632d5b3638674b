#include "game/modules/yiZheGod/YiZheGodModel.h"

#include "game/net/cmd/SilverMinCmd.h"

namespace game::yiZheGod {

void YiZheGodModel::initialize() {
    using Cmd = LevyActivityCmd;
    addOpenAloud("getOneGodList", Cmd::DEST, Cmd::GET_ONE_PACKAGE_LIST);
    addService("awardPackageReward", Cmd::DEST, Cmd::GET_ONE_PACKAGE_REWARD,
               [this](const Reply& reply) {
                   if (reply.acceptedOrTold())
                       dispatch("godDrawn", reply.value["listvo"]);
               },
               {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = "getOneGodList"});
}

}  // namespace game::yiZheGod
