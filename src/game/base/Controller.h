// The part of a feature that joins its view and its model.
//
//     void LanternController::initialize() {
//         requestOn("buy", "buyLantern");
//         model()->on("lanternBought", this, &LanternController::onBought);
//     }
#pragma once

#include "game/base/View.h"

namespace game {

class Controller : public Object {
public:
    void settle(View* view, Model* model);

    Module* owner() const;
    void setOwner(Module* owner);

protected:
    /// Listens to view, model and module.
    virtual void initialize() {}

    /// Whenever the view raises `event`, its data goes out as the request of this name.
    void requestOn(std::string_view event, std::string service);

    Model* model() const { return modelHeld.get(); }
    View* view() const { return viewHeld.get(); }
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
    Weak<Model> modelHeld;
    Weak<View> viewHeld;
    Weak<Module> module;
};

}  // namespace game
