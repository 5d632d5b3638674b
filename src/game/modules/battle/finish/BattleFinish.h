// The result screen of most battles. After most defeats, it suggests features that make the player stronger.
#pragma once

#include "game/modules/battle/finish/FinishScreen.h"

namespace game::battle {

class BattleFinish : public FinishScreen {
public:
    BattleFinish(Ref<BattleResultData> result, Value reward)
        : FinishScreen(std::move(result), std::move(reward)) {}

protected:
    void addDetails() override;

private:
    void addTips();
    void addTeamBonus(int silver);
    void addSuggestions();
    void onSuggestion(Event& event);
};

}  // namespace game::battle
