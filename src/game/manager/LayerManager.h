// The six layers that contain all screens. Pop-ups without a parent are not on a layer, but on the stage in
// front of all layers.
#pragma once

#include "engine/display/Container.h"

namespace game {

class LayerManager {
public:
    /// Creates the layers in `root`, and makes ModuleManager show its windows on them.
    static void initialize(engine::Container& root);

    /// The city, behind all other layers.
    static engine::Container* scene();
    /// The city's chat, and a few buttons. They lie in front of the city, but behind all windows.
    static engine::Container* ui();
    /// Full windows of features, and the screens that are shown before the city.
    static engine::Container* fullWindow();
    /// Windows of features, and most pop-ups.
    static engine::Container* window();
    static engine::Container* battle();
    /// The new player's guide, and everything else that must be in front of the other layers. This layer is
    /// never hidden.
    static engine::Container* modal();

    /// Hides all layers except modal().
    static void hideAllLayer();
    static void showAllLayer();
    /// Hides all layers except `layer` and modal(). Battles use this to hide the rest of the game.
    static void onlyShowLayer(engine::Container* layer);
};

}  // namespace game
