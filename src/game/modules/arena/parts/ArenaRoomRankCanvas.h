// Beside the room: the best fighters, and what fighting brings.
#pragma once

#include "game/controls/Ranking.h"

namespace game::arena {

class ArenaRoomRankCanvas : public Control {
public:
    explicit ArenaRoomRankCanvas(Ref<ListCollection> ranks) : ranks(std::move(ranks)) {}

    /// How many more victories bring today's next reward.
    void setLableData(int victories);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> ranks;
    Ref<CustomLabel> lblVictories;
};

}  // namespace game::arena
