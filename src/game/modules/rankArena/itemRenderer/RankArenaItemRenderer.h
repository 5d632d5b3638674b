// A row of the ladder, with the button for what the player can do there.
#pragma once

#include "game/controls/Ranking.h"
#include "game/records/rankArena/DefianterInfoVO.h"

namespace game::rankArena {

/// The heads and columns of the ladder.
RankingTable ladderTable();

/// Bubbles "challengeClickHandler" with {defense_userid}, and "lookCardHandler" with {userid}.
class RankArenaItemRenderer : public RankingRow {
public:
    RankArenaItemRenderer() : RankingRow(ladderTable()) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomButton> look, challenge;
    Ref<DisplayObject> line;
};

}  // namespace game::rankArena
