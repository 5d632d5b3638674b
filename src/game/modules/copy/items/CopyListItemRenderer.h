// One dungeon in the list from which the player chooses. Its picture is dark if the player's level is too
// low.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::copy {

/// Raises the bubbling event "SetCopyData" with the CopyData of the dungeon.
class CopyListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CustomButton> btnDungeon;
    Ref<DisplayObject> highlight;
};

}  // namespace game::copy
