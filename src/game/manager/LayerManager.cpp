/*
 * Divides the screen into six stacked layers and sends the windows of features to two of them. The
 * layers are shared by the whole program and exist only after initialize(), which must run first:
 * before it the getters return null, and changing the visibility would use null pointers. The
 * window host finds its layers through the same getters.
 */
#include "game/manager/LayerManager.h"

#include <array>

#include "engine/display/Image.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "kit/PopUps.h"

namespace game {

namespace {

/// A layer always has the size of the game area, whatever it contains. Touches on its empty parts reach the
/// layers behind it.
class Layer : public engine::Container {
public:
    double width() const override { return GameConfig::gameWidth; }
    double height() const override { return GameConfig::gameHeight; }
};

// The order is from back to front, because initialize() adds the layers in this order. The getters
// use fixed indices into it, so a new name in the middle also shifts their numbers.
constexpr std::array LAYER_NAMES{"SceneLayer",  "UILayer",     "FullWindowLayer",
                                 "WindowLayer", "BattleLayer", "ModalLayer"};

std::array<Ref<Layer>, LAYER_NAMES.size()> layers;

/// Shows the windows of features on their layers, in front of a half-transparent black cover.
class LayerWindowHost : public ModuleManager::WindowHost {
public:
    void show(View& view) override {
        // Every kind other than Window goes to the full window layer, which lies behind the normal
        // windows.
        auto* layer = view.windowKind() == View::WindowKind::Window ? LayerManager::window()
                                                                    : LayerManager::fullWindow();
        kit::PopUps::show(&view, {layer, make<Quad>(100, 100, 0x000000, 0.5)});
    }
    void hide(View& view) override { view.removeFromParent(); }
};

}  // namespace

void LayerManager::initialize(engine::Container& root) {
    for (std::size_t i = 0; i < layers.size(); ++i) {
        layers[i] = root.add(make<Layer>());
        layers[i]->setName(LAYER_NAMES[i]);
    }
    ModuleManager::setWindowHost(std::make_unique<LayerWindowHost>());
}

engine::Container* LayerManager::scene() {
    return layers[0].get();
}

engine::Container* LayerManager::ui() {
    return layers[1].get();
}

engine::Container* LayerManager::fullWindow() {
    return layers[2].get();
}

engine::Container* LayerManager::window() {
    return layers[3].get();
}

engine::Container* LayerManager::battle() {
    return layers[4].get();
}

engine::Container* LayerManager::modal() {
    return layers[5].get();
}

void LayerManager::hideAllLayer() {
    onlyShowLayer(nullptr);
}

void LayerManager::showAllLayer() {
    for (const auto& layer : layers)
        layer->setVisible(true);
}

void LayerManager::onlyShowLayer(engine::Container* visibleLayer) {
    // The modal layer stays visible in every case. For battle(), layers 4 and 5 remain; for null,
    // as from hideAllLayer(), only layer 5.
    for (const auto& layer : layers)
        layer->setVisible(layer == visibleLayer || layer == modal());
}

}  // namespace game
