#include "game/modules/flipIntegral/FlipIntegralModel.h"

#include "engine/core/Event.h"
#include "game/controls/items/Rewards.h"
#include "game/net/cmd/FlipIntegralCmd.h"

namespace game::flipIntegral {

void FlipIntegralModel::initialize() {
    addOpenAloud("openFlipIntegral", FlipIntegralCmd::DEST, FlipIntegralCmd::OPEN_FLIPINTEGRAL);
    addClaim("getFlipIntegral", FlipIntegralCmd::DEST, FlipIntegralCmd::GET_FLIPINTEGRAL,
             {this, &FlipIntegralModel::onExchanged});
    on(OPENED, this, [this](Event& event) { articles = event.data["turnCardExchangeVO"]; });
}

// The reply does not say what it was: every exchange brings one.
void FlipIntegralModel::onExchanged(const Reply& reply) {
    for (const Value& article : articles)
        if (article["item_id"].toInt() == reply.request["item_id"].toInt())
            return showRewards(rewardsOf(Value::array(
                {Value::object({{"type", article["type"]}, {"id", article["item_id"]}, {"num", 1}})})));
}

}  // namespace game::flipIntegral
