// A house of the city: open, or still closed to players of a lower level.
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"
#include "game/records/scene/BuildData.h"

namespace game::scene {

/// Raises "TapBuild" with its name when it is open. Closed, it says from which level it opens.
class SceneBuild : public Control {
public:
    explicit SceneBuild(Ref<BuildData> data = nullptr);

    const Ref<BuildData>& data() const { return row; }
    void setData(Ref<BuildData> data);

    void hide();
    /// Opens it, with a light from the sky as soon as the player can see it.
    /// Nothing happens to a house that is open.
    void show();
    bool isOpen() const { return image->isTouchable(); }

private:
    void onTap(Event& event);
    void onTapLocked(Event& event);
    void shine();
    void onOpened();

    Ref<BuildData> row;
    Ref<engine::Image> image, locked, plate;
    Ref<engine::FrameClip> light;
};

}  // namespace game::scene
