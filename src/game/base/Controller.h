// The part of a feature that connects its view with its model. For example, it sends a request when the
// player has tapped a button.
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
    /// Stores the view and the model, and calls initialize().
    void settle(View* view, Model* model);

    Module* owner() const;
    void setOwner(Module* owner);

protected:
    /// Adds the listeners to the view, the model and the module.
    virtual void initialize() {}

    /// Whenever the view raises `event`, sends the request `service` with the data of the event.
    void requestOn(std::string_view event, std::string service);
    /// Calls the function when the view comes onto the stage. While the view stays there, also calls it when
    /// the data on the screen may be out of date: when the player is back in the game after a lost
    /// connection, and when a new day has begun.
    void callWhenShown(std::function<void()> function);
    /// Like callWhenShown(), but sends the request `service`.
    void requestWhenShown(std::string service);
    /// Calls the function whenever gameEvents() raises this event, but only while the view is on the stage.
    void onGameEventWhileShown(std::string_view event, std::function<void()> function);

    Model* model() const { return model_.get(); }
    View* view() const { return view_.get(); }

    void onDispose() override;

private:
    Weak<Model> model_;
    Weak<View> view_;
    Weak<Module> owner_;
};

/// A controller whose model() and view() return the feature's own classes. `Base` is the controller that it
/// extends.
///     class LanternController : public ControllerOf<LanternModel, LanternView> {
template <class OwnModel, class OwnView, class Base = Controller>
class ControllerOf : public Base {
public:
    using ModelClass = OwnModel;
    using ViewClass = OwnView;

protected:
    OwnModel* model() const { return static_cast<OwnModel*>(Base::model()); }
    OwnView* view() const { return static_cast<OwnView*>(Base::view()); }
};

}  // namespace game
