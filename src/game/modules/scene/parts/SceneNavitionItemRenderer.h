// A button at the lower edge of the city, with a badge if the feature has something new.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::scene {

class SceneNavitionItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIZE = 115;

    /// A tap also removes the badge.
    void setSelected(bool selected) override;

protected:
    void initialize() override;
    void commitData() override;
    /// Only the button receives touches, not the space around it.
    bool covers(Point) const override { return false; }

private:
    Ref<CustomButton> button;
    Ref<DisplayObject> badge;
};

}  // namespace game::scene
