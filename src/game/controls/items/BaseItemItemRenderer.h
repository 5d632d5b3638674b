// The icon of an item, 70 by 70.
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

/// Raises "Tap" with its item instead of being selected.
class TapItemItemRenderer : public BaseItemItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game
