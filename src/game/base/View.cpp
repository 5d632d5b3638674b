/*
 * Ties a view to its model, module and asset source, and drops all three before the base class
 * disposes.
 */
#include "game/base/View.h"

#include "game/base/Module.h"

namespace game {

void View::settle(Model* model, IAssetFactory* assets) {
    model_ = model;
    assets_ = assets;
}

Module* View::owner() const {
    return owner_.get();
}

void View::setOwner(Module* owner) {
    owner_ = owner;
}

void View::onDispose() {
    model_ = {};
    owner_ = {};
    assets_ = nullptr;
    Control::onDispose();
}

}  // namespace game
