// Five storeys with their flags, which hang right and left in turn.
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
        Ref<Image> storey, flag;
        Ref<CustomLabel> words;
    };

    /// The lowest first.
    std::array<Floor, TowerFloorItemData::FLOORS> floors;
    /// Behind the flag of the next fight.
    Ref<Image> glow;
};

}  // namespace game::tower
