// A building of the city, which opens when the player has reached a certain level.
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"
#include "game/records/scene/BuildData.h"

namespace game::scene {

/// A tap on an open building raises "TapBuild" with its name. A tap on a closed building shows the level at
/// which it opens, or only says that it is not open yet.
class SceneBuild : public Control {
public:
    explicit SceneBuild(Ref<BuildData> data = nullptr);

    const Ref<BuildData>& data() const { return data_; }
    void setData(Ref<BuildData> data);

    /// Shows the building as closed: darker, and without its name.
    void hide();
    /// Shows the building as open, with a light from the sky. The light waits until no pop-up covers the
    /// building. Does nothing if the building is already open.
    void show();
    bool isOpen() const { return image->isTouchable(); }

private:
    void onTap(Event& event);
    void onTapLocked(Event& event);
    void addClosedSign();
    /// True if the players may know at which level this building opens.
    bool isAnnounced() const;
    void showLight();
    void removeLight();

    Ref<BuildData> data_;
    Ref<engine::Image> image, closedImage, namePlate;
    /// Null while the building is open.
    Ref<Container> closedSign;
    Ref<engine::FrameClip> light;
};

}  // namespace game::scene
