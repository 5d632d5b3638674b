// The result screen of a fight in the encounter arena. It also shows the merit of the first player of each
// side, and how the merit has changed.
#pragma once

#include "game/modules/battle/finish/FinishScreen.h"

namespace game::battle {

class BattleArenaFinish : public FinishScreen {
public:
    /// `reward` must be a BattleArenaRewardData.
    BattleArenaFinish(Ref<BattleResultData> result, Value reward)
        : FinishScreen(std::move(result), std::move(reward)) {}

    /// Returns the markup for a player's name, his merit and its change.
    static std::string meritLine(const Value& user);

protected:
    void addDetails() override;

private:
    void addSide(std::string_view picture, const Value& users);
};

}  // namespace game::battle
