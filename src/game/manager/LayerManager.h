// The six layers on which all screens lie. Pop-ups without a parent lie above them, straight on the stage.
#pragma once

#include "engine/display/Container.h"

namespace game {

class LayerManager {
public:
    /// Lays them on the root, the scene lowest, and lets the registry show its windows on them.
    static void initialize(engine::Container& root);

    /// The city, under everything else.
    static engine::Container* scene();
    /// The slide-out chat board, and the buttons in the city that it covers.
    static engine::Container* ui();
    static engine::Container* fullWindow();
    /// Module windows, and most pop-ups over them.
    static engine::Container* window();
    static engine::Container* battle();
    /// The tutorial, and what lies over everything else. It is never hidden.
    static engine::Container* modal();

    static void hideAllLayer();
    static void showAllLayer();
    /// A battle shows its own layer alone.
    static void onlyShowLayer(engine::Container* layer);
};

}  // namespace game
