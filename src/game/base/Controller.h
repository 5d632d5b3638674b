// The part of a feature that joins its view and its model.
//
//     void LanternController::initialize() {
//         requestOn("buy", "buyLantern");
//         model()->on("lanternBought", this, &LanternController::onBought);
//     }
#pragma once

#include "game/base/Interfaces.h"

namespace game {

class Controller : public IController {
public:
    void settle(IView* view, IModel* model) override;

    IModule* owner() const override { return module.get(); }
    void setOwner(IModule* owner) override { module = owner; }

protected:
    /// Listens to view, model and module.
    virtual void initialize() {}

    /// Whenever the view raises `event`, its data goes out as the request of this name.
    void requestOn(std::string_view event, std::string service);

    IModel* model() const { return modelHeld.get(); }
    Object* view() const { return viewHeld.get(); }
    template <class T>
    T* model() const {
        return dynamic_cast<T*>(modelHeld.get());
    }
    template <class T>
    T* view() const {
        return dynamic_cast<T*>(viewHeld.get());
    }

    void onDispose() override;

private:
    Weak<IModel> modelHeld;
    Weak<Object> viewHeld;
    Weak<IModule> module;
};

}  // namespace game
