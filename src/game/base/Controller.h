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
    /// Asks for what the view shows: when it comes on stage, and while it lies there as soon as that is out of date,
    /// because the player is back in the game or a new day has begun.
    void askWhenShown(std::function<void()> ask);
    /// By the service of this name.
    void requestWhenShown(std::string service);
    /// Calls whenever gameEvents() raises this, but only while the view is on stage.
    void whileShown(std::string_view news, std::function<void()> ask);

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
