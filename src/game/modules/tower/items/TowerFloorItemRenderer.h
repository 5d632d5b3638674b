// Five floors of the tower. Their flags are alternately on the right and on the left.
#pragma once

#include <array>

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/records/tower/TowerFloorItemData.h"

namespace game::tower {

class TowerFloorItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 520, HEIGHT = 500;

    TowerFloorItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    struct Floor {
        Ref<Image> imgFloor, imgFlag;
        Ref<CustomLabel> lblFlag;
    };

    /// The floors, beginning with the lowest.
    std::array<Floor, TowerFloorItemData::FLOORS_PER_PAGE> floors;
    /// A light behind the flag of the floor on which the player fights next.
    Ref<Image> glow;
};

}  // namespace game::tower
