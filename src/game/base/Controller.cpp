/*
 * Links events of the view and of the whole game to requests on the model. settle() must run
 * first, because the listeners are added to the stored view.
 */
#include "game/base/Controller.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"

namespace game {

void Controller::settle(View* view, Model* model) {
    view_ = view;
    model_ = model;
    initialize();
}

void Controller::requestOn(std::string_view event, std::string service) {
    view_->on(event, this, [this, service = std::move(service)](Event& event) {
        // Looks up the model at each event, because the weak reference may be empty by then.
        if (Model* currentModel = model())
            currentModel->request(service, event.data);
    });
}

void Controller::callWhenShown(std::function<void()> function) {
    view_->on("addedToStage", this, function);
    onGameEventWhileShown("BackInGame", function);
    // Only this last use may move the function; the two listeners above need copies.
    onGameEventWhileShown("DayBegan", std::move(function));
}

void Controller::requestWhenShown(std::string service) {
    callWhenShown([this, service = std::move(service)] { model()->request(service); });
}

void Controller::onGameEventWhileShown(std::string_view event, std::function<void()> function) {
    // gameEvents() lasts as long as the program, so the view is checked at each event.
    gameEvents().on(event, this, [this, callback = std::move(function)] {
        if (view_ && view_->isOnStage())
            callback();
    });
}

Module* Controller::owner() const {
    return owner_.get();
}

void Controller::setOwner(Module* owner) {
    owner_ = owner;
}

void Controller::onDispose() {
    view_ = {};
    model_ = {};
    owner_ = {};
    Object::onDispose();
}

}  // namespace game
