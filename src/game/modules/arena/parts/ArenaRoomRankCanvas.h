// The right half of the room's window: the ranking, and buttons that explain the rewards of the arena.
#pragma once

#include "game/controls/Ranking.h"

namespace game::arena {

class ArenaRoomRankCanvas : public Control {
public:
    explicit ArenaRoomRankCanvas(Ref<ListCollection> ranks) : rankList(std::move(ranks)) {}

    /// Shows how many more victories the player needs today for the next reward. For 0, shows nothing.
    void setLableData(int victories);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> rankList;
    Ref<CustomLabel> lblVictoriesNeeded;
};

}  // namespace game::arena
