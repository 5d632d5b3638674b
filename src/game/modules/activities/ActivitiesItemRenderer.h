// One icon in the strip of the activities window.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"

namespace game::activities {

/// The name of each icon is "activity-" followed by the id of its entry.
class ActivitiesItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<Image> icon;
    Ref<Image> underWayMark;
    Ref<Image> selectionFrame;
};

}  // namespace game::activities
