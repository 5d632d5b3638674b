// A list cell that shows the icon of an item, 70 by 70 pixels.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/records/common/ItemData.h"

namespace game {

class BaseItemItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIZE = 70;

protected:
    void initialize() override;
    void draw() override;
    void commitData() override;

    Ref<Image> imgIcon;
    Ref<Image> imgSelected;
};

/// A cell that raises "Tap" with its item instead of being selected.
class TapItemItemRenderer : public BaseItemItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game
