/*
 * Ties the page's requests to server commands, and raises "godDrawn" with the "listvo" of the
 * purchase reply.
 */
#include "game/modules/yiZheGod/YiZheGodModel.h"

#include "game/net/cmd/SilverMinCmd.h"

namespace game::yiZheGod {

void YiZheGodModel::initialize() {
    using Cmd = LevyActivityCmd;
    addOpenRequestShowingRefusal("getOneGodList", Cmd::GET_ONE_PACKAGE_LIST);
    // The purchase costs something, so a second tap is ignored while the first has no reply.
    addRequest("awardPackageReward", Cmd::GET_ONE_PACKAGE_REWARD,
               [this](const Reply& reply) { dispatch("godDrawn", reply.value["listvo"]); },
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "getOneGodList"});
}

}  // namespace game::yiZheGod
