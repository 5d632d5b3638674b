// The cells of the bag and of the places where equipment is worn. They show a RoleItemData, and take touches
// also when it is empty or locked.
//
//     prizes = add(make<List>(cells<RoleItemItemRenderer>(false), TiledRows{.gap = 5}), 40, 60, 400, 86);
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/IconGrid.h"

namespace game {

/// 82 by 82.
class RoleItemItemRenderer : public IconCell {
public:
    /// Without double taps a tap selects at once.
    explicit RoleItemItemRenderer(bool hearsDoubleTaps = true);

protected:
    void initialize() override;
    void commitData() override;
    virtual void updateBackground();

    Ref<CustomLabel> lblEquipType;
    Ref<Image> imgBroken;
};

/// 85 by 85, in a frame; an empty one says what belongs there.
class RoleEquipItemRenderer : public RoleItemItemRenderer {
protected:
    void initialize() override;
    void updateBackground() override {}
};

}  // namespace game
