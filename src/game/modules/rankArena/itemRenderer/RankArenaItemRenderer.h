// A row of the ladder. It has a button for attacking the player, or for looking at his deck if he is one of
// the best.
#pragma once

#include "game/controls/Ranking.h"
#include "game/records/rankArena/DefianterInfoVO.h"

namespace game::rankArena {

/// The columns of the ladder, with their headers.
RankingTable ladderTable();

/// Raises the bubbling events "challengeClickHandler" with {defense_userid}, and "lookCardHandler" with
/// {userid}.
class RankArenaItemRenderer : public RankingRow {
public:
    RankArenaItemRenderer() : RankingRow(ladderTable()) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomButton> btnLook, btnChallenge;
    Ref<DisplayObject> separator;
};

}  // namespace game::rankArena
