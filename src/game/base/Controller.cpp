#include "game/base/Controller.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"

namespace game {

void Controller::settle(View* view, Model* model) {
    viewHeld = view;
    modelHeld = model;
    initialize();
}

void Controller::requestOn(std::string_view event, std::string service) {
    viewHeld->on(event, this, [this, service = std::move(service)](Event& event) {
        if (Model* asked = model())
            asked->request(service, event.data);
    });
}

void Controller::askWhenShown(std::function<void()> ask) {
    viewHeld->on("addedToStage", this, ask);
    whileShown("BackInGame", ask);
    whileShown("DayBegan", std::move(ask));
}

void Controller::requestWhenShown(std::string service) {
    askWhenShown([this, service = std::move(service)] { model()->request(service); });
}

void Controller::whileShown(std::string_view news, std::function<void()> ask) {
    gameEvents().on(news, this, [this, ask = std::move(ask)] {
        if (viewHeld && viewHeld->isOnStage())
            ask();
    });
}

Module* Controller::owner() const {
    return module.get();
}

void Controller::setOwner(Module* owner) {
    module = owner;
}

void Controller::onDispose() {
    viewHeld = {};
    modelHeld = {};
    module = {};
    Object::onDispose();
}

}  // namespace game
