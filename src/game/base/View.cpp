#include "game/base/View.h"

namespace game {

void View::settle(IModel* model, IAssetFactory* assets) {
    modelHeld = model;
    assetFactory = assets;
}

void View::onDispose() {
    modelHeld = {};
    module = {};
    assetFactory = nullptr;
    Control::onDispose();
}

}  // namespace game
