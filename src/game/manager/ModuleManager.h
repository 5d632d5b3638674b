// Knows all features by their names, creates a feature when it is needed for the first time, and opens and
// closes its window.
//
// At most one window and one full window are open at a time. A window that opens replaces the open window of
// the same kind. By default, opening a window that is already open closes it.
#pragma once

#include <map>
#include <typeinfo>

#include "game/base/Module.h"

namespace game {

class ModuleManager {
public:
    /// Makes a feature known, but does not create it yet. Modules.cpp calls this once for each feature.
    template <class T>
    static void makeAvailable() {
        factories()[T::NAME] = [] { return Ref<Module>(make<T>()); };
    }
    static bool isAvailable(std::string_view name);
    static std::vector<std::string> availableModules();

    /// Returns the feature with this name, and creates it if it does not exist yet. Returns null if no such
    /// feature is known.
    static Module* registerModule(std::string_view name);
    template <class T>
    static T* registerModule() {
        makeAvailable<T>();
        return dynamic_cast<T*>(registerModule(T::NAME));
    }
    static void removeModule(std::string_view name);
    template <class T>
    static void removeModule() {
        removeModule(T::NAME);
    }

    /// Removes all features, and forgets them. Call this before the game is started again in the same
    /// program.
    static void removeAllModules();

    /// These functions return null if the feature has not been created.
    static Module* getModuleByName(std::string_view name);
    static Model* getModelByName(std::string_view name);
    static Controller* getControllerByName(std::string_view name);
    static View* getViewByName(std::string_view name);
    /// These functions return a part of a feature by its exact class, such as `model<CardModel>()`, or null
    /// if the feature has not been created. A feature should use them only for its own parts.
    template <class T>
    static T* model() {
        return static_cast<T*>(findPart(typeid(T)));
    }
    template <class T>
    static T* controller() {
        return static_cast<T*>(findPart(typeid(T)));
    }
    template <class T>
    static T* view() {
        return static_cast<T*>(findPart(typeid(T)));
    }

    /// Raises an event on a feature, which is created first if necessary. The header XModule.h of the feature
    /// lists the events that it receives. Does nothing if there is no such feature.
    static void tell(std::string_view feature, std::string_view event, Value data = {});
    /// Like tell(), but does nothing if the feature has not been created. Returns whether it had been
    /// created.
    static bool tellIfBuilt(std::string_view feature, std::string_view event, Value data = {});
    /// Asks a feature a question, and returns its answer (see Module::answer()). The feature is created first
    /// if necessary. Returns none if there is no such feature.
    static Value ask(std::string_view feature, std::string_view question, Value data = {});
    /// Returns the object that raises the events of a feature, which is created first if necessary. If there
    /// is no such feature, the returned object never raises anything.
    ///     ModuleManager::front("shop").on("openTearPackageResult", this, &SceneView::changeShop);
    static Object& front(std::string_view feature);

    /// Opens the window or full window of a feature. If it is open already, closes it, or leaves it open if
    /// `closesIfOpen` is false.
    static void openByView(View* view, bool closesIfOpen = true);
    static Module* openByName(std::string_view name, bool closesIfOpen = true);
    template <class T>
    static T* openByClass(bool closesIfOpen = true) {
        T* module = registerModule<T>();
        openByView(module->view(), closesIfOpen);
        return module;
    }
    static void closeAllModule();

    static View* showingWindow();
    /// Returns whether the open window belongs to this feature.
    static bool isShowing(std::string_view feature);
    static View* showingFullWindow();

    /// Puts windows on the screen and removes them. LayerManager implements this.
    struct WindowHost {
        virtual ~WindowHost() = default;
        virtual void show(View& view) = 0;
        virtual void hide(View& view) = 0;
    };
    static void setWindowHost(std::unique_ptr<WindowHost> host);

private:
    using Factory = Ref<Module> (*)();
    static std::map<std::string, Factory, std::less<>>& factories();
    static Object* findPart(const std::type_info& type);
};

}  // namespace game
