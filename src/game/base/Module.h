// One feature of the game: it builds its parts, joins them, and lets them go.
//
//     void LanternModule::initialize() {
//         build<LanternModel, LanternView, LanternController>();
//         Module::initialize();
//     }
#pragma once

#include "engine/core/Event.h"
#include "game/base/Controller.h"

namespace game {

/// The event that ModuleManager::ask() raises.
struct QuestionEvent : Event {
    using Event::Event;
    Value answer;
};

class Module : public Object {
public:
    /// The name by which the registry knows the feature.
    explicit Module(std::string name) : moduleName(std::move(name)) {}

    /// Builds the parts, then joins them by calling this base. A feature with pictures of its own loads them
    /// in between. The registry calls it once.
    virtual void initialize();

    /// Answers ModuleManager::ask(). `function` takes the question's data or nothing, and returns a Value.
    ///     answer("hasFreePack", [this] { return model<ShopModel>()->freePacks > 0; });
    template <class Function>
    void answer(std::string_view question, Function function) {
        on(question, this, [function](Event& event) {
            Value& result = dynamic_cast<QuestionEvent&>(event).answer;
            if constexpr (std::is_invocable_v<Function>)
                result = function();
            else
                result = function(event.data);
        });
    }

    const std::string& name() const { return moduleName; }
    Model* model() const { return modelHeld.get(); }
    View* view() const { return viewHeld.get(); }
    Controller* controller() const { return controllerHeld.get(); }
    template <class T>
    T* model() const {
        return dynamic_cast<T*>(modelHeld.get());
    }
    template <class T>
    T* view() const {
        return dynamic_cast<T*>(viewHeld.get());
    }
    template <class T>
    T* controller() const {
        return dynamic_cast<T*>(controllerHeld.get());
    }

protected:
    /// Makes the parts, any of model, view and controller.
    template <class... Parts>
    void build() {
        (take(make<Parts>()), ...);
    }

    void onDispose() override;

private:
    template <class Part>
    void take(Ref<Part> part) {
        if constexpr (std::is_convertible_v<Part*, Model*>)
            modelHeld = std::move(part);
        else if constexpr (std::is_convertible_v<Part*, Controller*>)
            controllerHeld = std::move(part);
        else
            viewHeld = std::move(part);
    }

    std::string moduleName;
    Ref<Model> modelHeld;
    Ref<View> viewHeld;
    Ref<Controller> controllerHeld;
};

}  // namespace game
