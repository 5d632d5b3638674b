/*
 * Connects the parts of a feature in the order model, view, controller, and later disposes of
 * them.
 */
#include "game/base/Module.h"

#include "game/utils/Hooks.h"

namespace game {

void Module::connect() {
    // The player may have left the feature while its pictures were loading.
    if (isDisposed())
        return;
    if (model_) {
        model_->setOwner(this);
        model_->initialize();
    }
    if (view_) {
        view_->setOwner(this);
        // A name that the view already has is kept.
        if (view_->name().empty())
            view_->setName(name_);
        view_->settle(model_.get(), hooks().assets());
    }
    // Comes last, because the controller's initialize() may add listeners to both other parts.
    if (controller_) {
        controller_->setOwner(this);
        controller_->settle(view_.get(), model_.get());
    }
}

void Module::onDispose() {
    if (view_)
        view_->dispose();
    if (controller_)
        controller_->dispose();
    if (model_)
        model_->dispose();
    // Cleared only after all three are disposed of.
    view_ = nullptr;
    controller_ = nullptr;
    model_ = nullptr;
    Object::onDispose();
}

}  // namespace game
