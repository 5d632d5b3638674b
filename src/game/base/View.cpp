#include "game/base/View.h"

#include "game/base/Module.h"

namespace game {

void View::settle(Model* model, IAssetFactory* assets) {
    modelHeld = model;
    assetFactory = assets;
}

Module* View::owner() const {
    return module.get();
}

void View::setOwner(Module* owner) {
    module = owner;
}

void View::onDispose() {
    modelHeld = {};
    module = {};
    assetFactory = nullptr;
    Control::onDispose();
}

}  // namespace game
