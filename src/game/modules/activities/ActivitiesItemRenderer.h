// One icon of the activities' strip.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"

namespace game::activities {

/// It is named "activity-" and its entry's id.
class ActivitiesItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<Image> icon;
    Ref<Image> badge;
    Ref<Image> frame;
};

}  // namespace game::activities
