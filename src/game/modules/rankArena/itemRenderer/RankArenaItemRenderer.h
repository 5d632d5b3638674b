// A row of the ladder. The best players have a button for looking at their deck, and the players whom the
// user can attack have a button for attacking them.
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
