#include "game/modules/flipIntegral/FlipIntegralModel.h"

#include "game/controls/items/Rewards.h"
#include "game/net/cmd/FlipIntegralCmd.h"

namespace game::flipIntegral {

void FlipIntegralModel::initialize() {
    addOpenRequestShowingRefusal("openFlipIntegral", FlipIntegralCmd::OPEN_FLIPINTEGRAL);
    addClaimRequest(EXCHANGE, FlipIntegralCmd::GET_FLIPINTEGRAL, {this, &FlipIntegralModel::onExchanged});
}

void FlipIntegralModel::exchange(Ref<FlipIntegralVO> article) {
    if (isWaiting(EXCHANGE))
        return;
    requestedArticle = std::move(article);
    request(EXCHANGE, {{"item_id", requestedArticle->item_id}});
}

// Shows the article that the player has bought. The model has stored it, because the request contains only
// its id, and all currencies have the same id. Each exchange brings one piece of the article.
void FlipIntegralModel::onExchanged(const Reply&) {
    showRewards(rewardsOf(
        Value::array({{{"type", requestedArticle->type}, {"id", requestedArticle->item_id}, {"num", 1}}})));
}

}  // namespace game::flipIntegral
