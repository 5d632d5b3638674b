// A button of the city's lower edge, with a red dot while it has news.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::scene {

class SceneNavitionItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIZE = 115;

    /// A tap has seen the news.
    void setSelected(bool selected) override;

protected:
    void initialize() override;
    void commitData() override;
    bool covers(Point) const override { return false; }

private:
    Ref<CustomButton> button;
    Ref<DisplayObject> badge;
};

}  // namespace game::scene
