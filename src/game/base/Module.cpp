#include "game/base/Module.h"

#include "game/base/Hooks.h"

namespace game {

void Module::initialize() {
    // The player may have left the feature while its pictures were loading.
    if (isDisposed())
        return;
    if (modelHeld) {
        modelHeld->setOwner(this);
        modelHeld->initialize();
    }
    if (viewHeld) {
        viewHeld->setOwner(this);
        if (viewHeld->name().empty())
            viewHeld->setName(moduleName);
        viewHeld->settle(modelHeld.get(), hooks().assets());
    }
    if (controllerHeld) {
        controllerHeld->setOwner(this);
        controllerHeld->settle(viewHeld.get(), modelHeld.get());
    }
}

void Module::onDispose() {
    if (viewHeld)
        viewHeld->dispose();
    if (controllerHeld)
        controllerHeld->dispose();
    if (modelHeld)
        modelHeld->dispose();
    viewHeld = nullptr;
    controllerHeld = nullptr;
    modelHeld = nullptr;
    Object::onDispose();
}

}  // namespace game
