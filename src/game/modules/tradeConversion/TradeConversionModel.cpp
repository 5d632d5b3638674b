/*
 * Registers the two requests of the page: one loads its data, the other claims the reward, whose
 * list is then shown to the player.
 */
#include "game/modules/tradeConversion/TradeConversionModel.h"

#include "game/controls/items/Rewards.h"
#include "game/net/cmd/MotorcadeCmd.h"

namespace game::tradeConversion {

void TradeConversionModel::initialize() {
    // Both requests share the rule for success.
    const ServiceOptions options{.success = SuccessIf::NotZero};
    const auto onAward = [](const Reply& reply) {
        showRewards(rewardsOf(reply.value["point_award_list"], TRADE_REWARD_FORMAT));
    };
    addOpenRequest("OPEN_TRADECONVERSION", MotorcadeCmd::OPEN_TRADECONVERSION, options);
    addClaimRequest("GET_POINT_AWARD", MotorcadeCmd::GET_POINT_AWARD, {this, onAward}, options);
}

}  // namespace game::tradeConversion
