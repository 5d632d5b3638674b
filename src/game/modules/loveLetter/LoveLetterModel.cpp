/*
 * Registers one request that loads the letters and one that opens them. The reply to the second
 * contains the rewards, which are then shown.
 */
#include "game/modules/loveLetter/LoveLetterModel.h"

#include "game/controls/items/Rewards.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::loveLetter {

void LoveLetterModel::initialize() {
    addOpenRequestShowingRefusal("seeLetters", AdventureCmd::SEE_LOVE_LETTER_GIRL);
    addClaimRequest("openLetters", AdventureCmd::GIVE_LOVE_LETTER_GIRL,
                    {this, [](const Reply& reply) { showRewards(rewardsOf(reply.value["reward"])); }});
}

}  // namespace game::loveLetter
