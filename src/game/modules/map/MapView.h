// The view of the campaign. It contains only the chapter window.
#pragma once

#include "game/base/View.h"
#include "game/modules/map/parts/OrvaliaWarMapWin.h"

namespace game::map {

/// The chapter window raises the player's requests on this view.
class MapView : public View {
public:
    WindowKind windowKind() const override { return WindowKind::Window; }

    /// Null until the map is shown for the first time.
    Ref<OrvaliaWarMapWin> orvaliaWarMapWin;

protected:
    void initialize() override;

private:
    void onClose();
};

}  // namespace game::map
