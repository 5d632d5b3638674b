// Atlases on demand ("atlas ondemand NAME" in the catalogue): loaded once for all who need them, and dropped
// when the last of these owners is disposed or gone.
//
//     void LanternView::initialize() {
//         Atlases::keepFor(this, "lantern");
//         add(picture("stall", "lantern"), 40, 60);
//     }
//
//     Atlases::need("scene-3101", this, &BattleView::onGroundLoaded);
#pragma once

#include "game/base/Basics.h"

namespace engine {
class DisplayObject;
}

namespace game {

class Atlases {
public:
    /// Its textures are there when this returns, and the window is seen as soon as their pixels are read in the
    /// background. These take memory only while it is on stage: they go with it and come back with it.
    static void keepFor(engine::DisplayObject* window, const std::string& atlas);

    /// Loads in the background and calls back: at once if the atlas is there, and also if it can't be read.
    template <class Owner, class Function>
    static void need(const std::string& atlas, Owner* owner, Function function) {
        needAll({atlas}, owner, std::move(function));
    }
    /// Calls back once, when all are there.
    template <class Owner, class Function>
    static void needAll(const std::vector<std::string>& atlases, Owner* owner, Function function) {
        load(atlases, owner, Callback<>(owner, std::move(function)));
    }
    /// For an owner that lives on without the atlas. Its textures draw nothing once nobody needs it.
    static void release(const std::string& atlas, Object* owner);

private:
    static void load(const std::vector<std::string>& atlases, Object* owner, Callback<> onLoaded);
};

}  // namespace game
