#include "game/manager/ModuleManager.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/Slip.h"

namespace game {

namespace {

using Modules = std::map<std::string, Ref<Module>, std::less<>>;

Modules& built() {
    static Modules modules;
    return modules;
}

/// The place on the screen for one kind of window. It holds at most one window.
class ViewSlot : public Object {
public:
    void open(View* view, bool toggles) {
        if (view != shown())
            replace(view);
        else if (toggles)
            replace(nullptr);
    }

    // Stop listening to the old window. Otherwise a late "Close" event of that window would close the new
    // one.
    void replace(View* view) {
        if (View* last = shown()) {
            forget();
            if (stage)
                stage->hide(*last);
        }
        if (!view)
            return;
        showing = view;
        view->on("Close", this, &ViewSlot::onClose);
        view->on("removedFromStage", this, &ViewSlot::forget);
        if (stage)
            stage->show(*view);
    }

    View* shown() const { return showing.get(); }

    static std::unique_ptr<ModuleManager::Stage> stage;

private:
    // Makes the place free. This is also called when somebody else has removed the window.
    void forget() {
        showing->off("Close", this, &ViewSlot::onClose);
        showing->off("removedFromStage", this, &ViewSlot::forget);
        showing = {};
    }

    // Buttons inside the window may also raise "Close". Only the window's own event counts.
    void onClose(Event& event) {
        if (event.target() == showing.get())
            replace(nullptr);
    }

    Weak<View> showing;
};

std::unique_ptr<ModuleManager::Stage> ViewSlot::stage;

ViewSlot& windows() {
    static const Ref<ViewSlot> slot = make<ViewSlot>();
    return *slot;
}

ViewSlot& fullWindows() {
    static const Ref<ViewSlot> slot = make<ViewSlot>();
    return *slot;
}

}  // namespace

std::map<std::string, ModuleManager::Factory, std::less<>>& ModuleManager::factories() {
    static std::map<std::string, Factory, std::less<>> all;
    return all;
}

bool ModuleManager::isOffered(std::string_view name) {
    return factories().contains(name);
}

std::vector<std::string> ModuleManager::offered() {
    std::vector<std::string> names;
    for (const auto& [name, factory] : factories())
        names.push_back(name);
    return names;
}

Module* ModuleManager::registerModule(std::string_view name) {
    if (Module* module = getModuleByName(name)) {
        log("模块-->" + module->name() + "已注册.");
        return module;
    }
    const auto factory = factories().find(name);
    if (factory == factories().end()) {
        log("No feature is called " + std::string(name) + ", or Modules.cpp lacks its line.");
        return nullptr;
    }
    // Store the module before it is initialized, because its parts may look for each other by the module's
    // name.
    const Ref<Module> module = factory->second();
    built()[std::string(name)] = module;
    module->initialize();
    return module.get();
}

void ModuleManager::removeModule(std::string_view name) {
    const auto found = built().find(name);
    if (found == built().end())
        return;
    const Ref<Module> module = found->second;
    built().erase(found);
    for (ViewSlot* slot : {&windows(), &fullWindows()})
        if (module->view() && slot->shown() == module->view())
            slot->replace(nullptr);
    module->dispose();
}

void ModuleManager::removeAllModules() {
    while (!built().empty())
        removeModule(std::string(built().begin()->first));
    factories().clear();
}

Module* ModuleManager::getModuleByName(std::string_view name) {
    const auto found = built().find(name);
    return found == built().end() ? nullptr : found->second.get();
}

Model* ModuleManager::getModelByName(std::string_view name) {
    const Module* module = getModuleByName(name);
    return module ? module->model() : nullptr;
}

Controller* ModuleManager::getControllerByName(std::string_view name) {
    const Module* module = getModuleByName(name);
    return module ? module->controller() : nullptr;
}

View* ModuleManager::getViewByName(std::string_view name) {
    const Module* module = getModuleByName(name);
    return module ? module->view() : nullptr;
}

Object* ModuleManager::part(const std::type_info& type) {
    for (const auto& [name, module] : built())
        for (Object* part :
             std::initializer_list<Object*>{module->model(), module->view(), module->controller()})
            if (part && typeid(*part) == type)
                return part;
    return nullptr;
}

void ModuleManager::tell(std::string_view feature, std::string_view event, Value data) {
    ask(feature, event, std::move(data));
}

bool ModuleManager::tellIfBuilt(std::string_view feature, std::string_view event, Value data) {
    const bool isBuilt = getModuleByName(feature);
    if (isBuilt)
        tell(feature, event, std::move(data));
    return isBuilt;
}

Value ModuleManager::ask(std::string_view feature, std::string_view question, Value data) {
    Object& asked = front(feature);
    if (asked.isDisposed())
        return {};
    if (!asked.hasListener(question))
        slip("the feature " + std::string(feature) + " does not hear " + std::string(question));
    QuestionEvent event(question, std::move(data));
    asked.dispatchEvent(event);
    return event.answer;
}

Object& ModuleManager::front(std::string_view feature) {
    if (Module* module = getModuleByName(feature); module || (module = registerModule(feature)))
        return *module;
    // A disposed object accepts no listeners.
    static const Ref<Object> nobody = make<Object>();
    nobody->dispose();
    return *nobody;
}

void ModuleManager::openByView(View* view, bool toggles) {
    if (!view)
        return;
    if (view->slot() == View::Slot::Window)
        windows().open(view, toggles);
    else if (view->slot() == View::Slot::FullWindow)
        fullWindows().open(view, toggles);
}

Module* ModuleManager::openByName(std::string_view name, bool toggles) {
    Module* module = registerModule(name);
    if (module)
        openByView(module->view(), toggles);
    return module;
}

void ModuleManager::closeAllModule() {
    fullWindows().replace(nullptr);
    windows().replace(nullptr);
}

View* ModuleManager::showingWindow() {
    return windows().shown();
}

View* ModuleManager::showingFullWindow() {
    return fullWindows().shown();
}

void ModuleManager::setStage(std::unique_ptr<Stage> stage) {
    ViewSlot::stage = std::move(stage);
}

}  // namespace game
