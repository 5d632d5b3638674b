#include "game/base/Controller.h"

#include "engine/core/Event.h"

namespace game {

void Controller::settle(IView* view, IModel* model) {
    viewHeld = view ? view->object() : nullptr;
    modelHeld = model;
    initialize();
}

void Controller::requestOn(std::string_view event, std::string service) {
    view()->on(event, this, [this, service = std::move(service)](Event& event) {
        if (IModel* asked = model())
            asked->request(service, event.data);
    });
}

void Controller::onDispose() {
    viewHeld = {};
    modelHeld = {};
    module = {};
    IController::onDispose();
}

}  // namespace game
