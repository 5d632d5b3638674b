// The campaign's place among the windows; all that one sees is its chapter window.
#pragma once

#include "game/base/View.h"
#include "game/modules/map/parts/OrvaliaWarMapWin.h"

namespace game::map {

/// The chapter window raises the player's wishes on it.
class MapView : public View {
public:
    Slot slot() const override { return Slot::Window; }

    /// Null until it is first shown.
    Ref<OrvaliaWarMapWin> orvaliaWarMapWin;

protected:
    void initialize() override;

private:
    void onClose();
};

}  // namespace game::map
