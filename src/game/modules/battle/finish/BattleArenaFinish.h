// The end of a fight between players in the arena: it also shows both ratings, and what happened to them.
#pragma once

#include "game/modules/battle/finish/FinishScreen.h"

namespace game::battle {

class BattleArenaFinish : public FinishScreen {
public:
    /// The reward is a BattleArenaRewardData.
    BattleArenaFinish(Ref<BattleResultData> result, Value reward)
        : FinishScreen(std::move(result), std::move(reward)) {}

    /// Markup for a player's name, rating and its change.
    static std::string ratingLine(const Value& user);

protected:
    void addDetails() override;

private:
    void addSide(std::string_view picture, const Value& users);
};

}  // namespace game::battle
