// A dungeon's gate in the list to choose from; dark while the player's level is too low.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::copy {

/// Raises "SetCopyData", bubbling, with its dungeon.
class CopyListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CustomButton> gate;
    Ref<DisplayObject> highlight;
};

}  // namespace game::copy
