// Loads atlases when they are needed. These atlases have the word "ondemand" in content/catalogue. All owners
// of an atlas share one copy of it. The atlas is removed when its last owner has been disposed.
//
//     void LanternView::initialize() {
//         Atlases::loadForWindow(this, "lantern");
//         add(picture("stall", "lantern"), 40, 60);
//     }
//
//     Atlases::loadFor("scene-3101", this, &LanternView::onScenePictureLoaded);
#pragma once

#include "game/utils/Basics.h"

namespace engine {
class DisplayObject;
}

namespace game {

class Atlases {
public:
    /// Makes the atlas available to a window. The textures can be used at once, but the window is invisible
    /// until their pixels have been read. The pixels are removed when the window closes, and read again when
    /// it opens.
    static void loadForWindow(engine::DisplayObject* window, const std::string& atlas);

    /// Loads an atlas in the background, and keeps it as long as `owner` exists. Calls `function` when the
    /// atlas is loaded or can't be read. If the atlas is already loaded, the function is called at once.
    template <class Owner, class Function>
    static void loadFor(const std::string& atlas, Owner* owner, Function function) {
        loadAllFor({atlas}, owner, std::move(function));
    }
    /// Loads several atlases, and calls `function` once when all of them are loaded.
    template <class Owner, class Function>
    static void loadAllFor(const std::vector<std::string>& atlases, Owner* owner, Function function) {
        load(atlases, owner, Callback<>(owner, std::move(function)));
    }
    /// Call this when `owner` still exists, but no longer needs the atlas. When the atlas has no owner any
    /// more, it is removed, and its textures draw nothing.
    static void release(const std::string& atlas, Object* owner);

private:
    static void load(const std::vector<std::string>& atlases, Object* owner, Callback<> onLoaded);
};

}  // namespace game
