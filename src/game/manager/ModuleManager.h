// Knows every feature by name, builds it when it is first needed, and shows its window.
//
// At most one window and one full window are up. Opening another takes the place of the one that is shown;
// opening the one that is shown closes it.
#pragma once

#include <map>
#include <typeinfo>

#include "game/base/Module.h"

namespace game {

class ModuleManager {
public:
    /// Makes a feature known by name without building it: the list of all features does this once for each.
    template <class T>
    static void offer() {
        factories()[T::NAME] = [] { return Ref<Module>(make<T>()); };
    }
    static bool isOffered(std::string_view name);
    static std::vector<std::string> offered();

    /// The feature of this name, built if it was not there yet; null for a name that nobody offers.
    static Module* registerModule(std::string_view name);
    template <class T>
    static T* registerModule() {
        offer<T>();
        return dynamic_cast<T*>(registerModule(T::NAME));
    }
    static void removeModule(std::string_view name);
    template <class T>
    static void removeModule() {
        removeModule(T::NAME);
    }

    /// For a program that starts over: no feature is built or offered any more.
    static void removeAllModules();

    /// Null when the feature has not been built.
    static Module* getModuleByName(std::string_view name);
    static Model* getModelByName(std::string_view name);
    static Controller* getControllerByName(std::string_view name);
    static View* getViewByName(std::string_view name);
    /// A feature's own parts find one another by their exact class: model<CardModel>()
    template <class T>
    static T* model() {
        return static_cast<T*>(part(typeid(T)));
    }
    template <class T>
    static T* controller() {
        return static_cast<T*>(part(typeid(T)));
    }
    template <class T>
    static T* view() {
        return static_cast<T*>(part(typeid(T)));
    }

    /// Raises an event on a feature, which is built first if need be; its front lists what it hears. Nothing
    /// happens where the game has no such feature; an event that it does not hear is a slip.
    static void tell(std::string_view feature, std::string_view event, Value data = {});
    /// Like tell(), but leaves a feature alone that has not been built; whether it had been.
    static bool tellIfBuilt(std::string_view feature, std::string_view event, Value data = {});
    /// Like tell(), but returns what the feature answers (Module::answer); none where there is no such feature.
    static Value ask(std::string_view feature, std::string_view question, Value data = {});
    /// For listening to a feature, which is built first if need be. Where there is none, nothing is heard.
    ///     ModuleManager::front("shop").on("openTearPackageResult", this, &SceneView::changeShop);
    static Object& front(std::string_view feature);

    /// Shows the view in the slot of its kind. One that is up already closes, or stays when `toggles` is
    /// false.
    static void openByView(View* view, bool toggles = true);
    static Module* openByName(std::string_view name, bool toggles = true);
    template <class T>
    static T* openByClass(bool toggles = true) {
        T* module = registerModule<T>();
        openByView(module->view(), toggles);
        return module;
    }
    static void closeAllModule();

    static View* showingWindow();
    static View* showingFullWindow();

    /// How a view comes on the screen and leaves it.
    struct Stage {
        virtual ~Stage() = default;
        virtual void show(View& view) = 0;
        virtual void hide(View& view) = 0;
    };
    static void setStage(std::unique_ptr<Stage> stage);

private:
    using Factory = Ref<Module> (*)();
    static std::map<std::string, Factory, std::less<>>& factories();
    static Object* part(const std::type_info& type);
};

}  // namespace game
