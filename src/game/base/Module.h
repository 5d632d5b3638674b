// One feature of the game. The module creates the feature's model, view and controller, connects them, and
// disposes of them.
//
//     void LanternModule::initialize() {
//         build<LanternModel, LanternView, LanternController>();
//     }
#pragma once

#include "engine/core/Event.h"
#include "game/base/Controller.h"

namespace game {

/// The event that ModuleManager::ask() raises to get an answer from a feature.
struct QuestionEvent : Event {
    using Event::Event;
    Value answer;
};

class Module : public Object {
public:
    /// `name` is the name by which ModuleManager finds the feature.
    explicit Module(std::string name) : name_(std::move(name)) {}

    /// Builds the feature. ModuleManager calls this once.
    virtual void initialize() {}

    /// Sets the answer to a question that other features ask with ModuleManager::ask(). `function` takes the
    /// question's data or nothing, and returns a Value.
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

    const std::string& name() const { return name_; }
    Model* model() const { return model_.get(); }
    View* view() const { return view_.get(); }
    Controller* controller() const { return controller_.get(); }
    template <class T>
    T* model() const {
        return dynamic_cast<T*>(model_.get());
    }
    template <class T>
    T* view() const {
        return dynamic_cast<T*>(view_.get());
    }
    template <class T>
    T* controller() const {
        return dynamic_cast<T*>(controller_.get());
    }

protected:
    /// Creates and connects the parts: any of model, view and controller. They must fit together: a view or
    /// controller names the classes that its model() and view() return.
    template <class... Parts>
    void build() {
        create<Parts...>();
        connect();
    }
    /// Like build(), but without connect(), for features that first have to load something (see
    /// LoadingModule).
    template <class... Parts>
    void create() {
        static_assert((fitsTo<Parts, Parts...>() && ...), "This feature builds another model or view");
        (storePart(make<Parts>()), ...);
    }
    void connect();

    void onDispose() override;

private:
    /// Returns whether the model and the view that `Part` needs are among `Parts`.
    template <class Part, class... Parts>
    static constexpr bool fitsTo() {
        bool fits = true;
        if constexpr (requires { typename Part::ModelClass; })
            fits = (std::is_convertible_v<Parts*, typename Part::ModelClass*> || ...);
        if constexpr (requires { typename Part::ViewClass; })
            fits = fits && (std::is_convertible_v<Parts*, typename Part::ViewClass*> || ...);
        return fits;
    }
    template <class Part>
    void storePart(Ref<Part> part) {
        if constexpr (std::is_convertible_v<Part*, Model*>)
            model_ = std::move(part);
        else if constexpr (std::is_convertible_v<Part*, Controller*>)
            controller_ = std::move(part);
        else
            view_ = std::move(part);
    }

    std::string name_;
    Ref<Model> model_;
    Ref<View> view_;
    Ref<Controller> controller_;
};

}  // namespace game
