// The climb: five storeys of the tower fill a page.
#pragma once

#include "kit/List.h"

namespace game::tower {

class TowerFloorCanvas : public kit::Control {
public:
    explicit TowerFloorCanvas(engine::Ref<kit::ListCollection> parts);

    /// Shows the page with this floor at once.
    void setListItemPosition(int floor);

private:
    const engine::Ref<kit::List> list;
};

}  // namespace game::tower
