// The list of the tower's floors. Each page shows five floors.
#pragma once

#include "kit/List.h"

namespace game::tower {

class TowerFloorCanvas : public kit::Control {
public:
    explicit TowerFloorCanvas(engine::Ref<kit::ListCollection> pages);

    /// Shows the page with this floor, without an animation.
    void setListItemPosition(int floor);

private:
    const engine::Ref<kit::List> list;
};

}  // namespace game::tower
