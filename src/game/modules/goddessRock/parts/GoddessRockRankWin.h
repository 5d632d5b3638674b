// The ranking of the players who have collected the most souls today.
#pragma once

#include "game/controls/Ranking.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::goddessRock {

/// The data is the server's reply to the request for the ranking.
class GoddessRockRankWin : public RecordPopup {
public:
    GoddessRockRankWin() : RecordPopup(POPUP_TWO) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Ranking> ranking;
    Ref<CustomLabel> soulsLabel, rankLabel;
};

}  // namespace game::goddessRock
