// The list cells for the slots of the bag and for the slots of worn equipment. They show a RoleItemData.
// Empty and locked slots also react to taps.
//
//     rewards = add(make<List>(cells<RoleItemItemRenderer>(false), TiledRows{.gap = 5}), 40, 60, 400, 86);
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/IconGrid.h"

namespace game {

/// A slot of the bag, 82 by 82 pixels.
class RoleItemItemRenderer : public IconCell {
public:
    /// With double taps, a single tap selects the cell only after a short wait. Without them, it selects the
    /// cell at once.
    explicit RoleItemItemRenderer(bool hasDoubleTaps = true);

protected:
    void initialize() override;
    void commitData() override;
    virtual void updateBackground();

    Ref<CustomLabel> lblEquipType;
    Ref<Image> imgBroken;
};

/// A slot of worn equipment, 85 by 85 pixels, in a frame. An empty slot shows the name of the equipment that
/// belongs there.
class RoleEquipItemRenderer : public RoleItemItemRenderer {
protected:
    void initialize() override;
    void updateBackground() override {}
};

}  // namespace game
