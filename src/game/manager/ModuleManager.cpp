/*
 * Builds features on demand, passes events to them and tracks their open windows. Factories are
 * kept by name, and registerModule() turns one into a module that stays in builtModules() until it
 * is removed. tell() and ask() reach a feature through front(), which builds it if necessary. Two
 * ViewSlots, one for each kind of window, remember what is open and leave the drawing to a shared
 * WindowHost. Factories have to be added before a name can be found, and the host set before
 * windows can appear.
 */
#include "game/manager/ModuleManager.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/Mistakes.h"

namespace game {

namespace {

using Modules = std::map<std::string, Ref<Module>, std::less<>>;

// Holds the references that keep the modules alive; the pointers that the lookup functions return
// do not own anything.
Modules& builtModules() {
    static Modules modules;
    return modules;
}

/// Keeps the open window of one kind: a normal window or a full window. There is at most one.
class ViewSlot : public Object {
public:
    // Opening B while A is open replaces A. Opening B again closes it, or changes nothing if
    // `closesIfOpen` is false.
    void open(View* view, bool closesIfOpen) {
        if (view != current())
            replace(view);
        else if (closesIfOpen)
            replace(nullptr);
    }

    // Closes the open window, and opens this one unless it is null. Stops listening to the old window,
    // because a late "Close" event of that window would close the new one.
    void replace(View* view) {
        if (View* previous = current()) {
            // The slot lets go of the window before it is hidden. Hiding may raise
            // "removedFromStage", and clear() must not run a second time, when `current_` is
            // already empty.
            clear();
            if (windowHost)
                windowHost->hide(*previous);
        }
        if (!view)
            return;
        // The window is recorded before it is shown, so code that runs during show() already finds
        // it through current(). Without a host it counts as open, but nothing is drawn.
        current_ = view;
        view->on("Close", this, &ViewSlot::onClose);
        view->on("removedFromStage", this, &ViewSlot::clear);
        if (windowHost)
            windowHost->show(*view);
    }

    View* current() const { return current_.get(); }

    static std::unique_ptr<ModuleManager::WindowHost> windowHost;

private:
    // Forgets the open window. This is also called when somebody else has removed the window.
    void clear() {
        current_->off("Close", this, &ViewSlot::onClose);
        current_->off("removedFromStage", this, &ViewSlot::clear);
        current_ = {};
    }

    // Buttons inside the window may also raise "Close". Only the window's own event counts.
    void onClose(Event& event) {
        if (event.target() == current_.get())
            replace(nullptr);
    }

    // Weak, because the module owns its view and the slot must not keep it alive.
    Weak<View> current_;
};

std::unique_ptr<ModuleManager::WindowHost> ViewSlot::windowHost;

ViewSlot& windowSlot() {
    static const Ref<ViewSlot> slot = make<ViewSlot>();
    return *slot;
}

ViewSlot& fullWindowSlot() {
    static const Ref<ViewSlot> slot = make<ViewSlot>();
    return *slot;
}

}  // namespace

std::map<std::string, ModuleManager::Factory, std::less<>>& ModuleManager::factories() {
    static std::map<std::string, Factory, std::less<>> moduleFactories;
    return moduleFactories;
}

bool ModuleManager::isAvailable(std::string_view name) {
    return factories().contains(name);
}

std::vector<std::string> ModuleManager::availableModules() {
    std::vector<std::string> names;
    for (const auto& [name, factory] : factories())
        names.push_back(name);
    return names;
}

// Building happens at most once per name while the module exists; later calls log a line and
// return the same module. The result belongs to builtModules() and is valid until removeModule().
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
    builtModules()[std::string(name)] = module;
    module->initialize();
    return module.get();
}

void ModuleManager::removeModule(std::string_view name) {
    const auto found = builtModules().find(name);
    if (found == builtModules().end())
        return;
    // This reference keeps the module alive after its entry is erased, until dispose() has run.
    // Lookups by name during dispose() no longer find it.
    const Ref<Module> module = found->second;
    builtModules().erase(found);
    // The window is closed while the view still exists, so that the host can hide it.
    for (ViewSlot* slot : {&windowSlot(), &fullWindowSlot()})
        if (module->view() && slot->current() == module->view())
            slot->replace(nullptr);
    module->dispose();
}

void ModuleManager::removeAllModules() {
    // Looks up the first entry anew in each round, because disposing of one module may add or
    // remove others, which could invalidate an iterator.
    while (!builtModules().empty())
        removeModule(std::string(builtModules().begin()->first));
    factories().clear();
}

Module* ModuleManager::getModuleByName(std::string_view name) {
    const auto found = builtModules().find(name);
    return found == builtModules().end() ? nullptr : found->second.get();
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

// Compares the real class of each part, so an object of a class derived from T is not found. This
// is what makes the static_cast in model(), view() and controller() valid.
Object* ModuleManager::findPart(const std::type_info& type) {
    for (const auto& [name, module] : builtModules())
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

// The listeners run inside dispatchEvent(), so an answer must be set before they return; one that
// is set later is lost.
Value ModuleManager::ask(std::string_view feature, std::string_view question, Value data) {
    Object& receiver = front(feature);
    // For an unknown feature, front() returns a disposed object. Leaving here avoids a second
    // report about a missing listener.
    if (receiver.isDisposed())
        return {};
    if (!receiver.hasListener(question))
        reportMistake("the feature " + std::string(feature) + " does not hear " + std::string(question));
    QuestionEvent event(question, std::move(data));
    receiver.dispatchEvent(event);
    return event.answer;
}

Object& ModuleManager::front(std::string_view feature) {
    // Looks for an existing module first, because registerModule() would log a line on each call
    // for a feature that is already built.
    if (Module* module = getModuleByName(feature); module || (module = registerModule(feature)))
        return *module;
    // A disposed object accepts no listeners.
    static const Ref<Object> silentObject = make<Object>();
    silentObject->dispose();
    return *silentObject;
}

// A feature without a view, or with a view of another kind, is silently ignored. The two kinds
// don't affect each other: a full window leaves the normal window open.
void ModuleManager::openByView(View* view, bool closesIfOpen) {
    if (!view)
        return;
    if (view->windowKind() == View::WindowKind::Window)
        windowSlot().open(view, closesIfOpen);
    else if (view->windowKind() == View::WindowKind::FullWindow)
        fullWindowSlot().open(view, closesIfOpen);
}

// Returns the module even if this call has just closed its window. Null means that the name is
// unknown.
Module* ModuleManager::openByName(std::string_view name, bool closesIfOpen) {
    Module* module = registerModule(name);
    if (module)
        openByView(module->view(), closesIfOpen);
    return module;
}

void ModuleManager::closeAllModule() {
    fullWindowSlot().replace(nullptr);
    windowSlot().replace(nullptr);
}

View* ModuleManager::showingWindow() {
    return windowSlot().current();
}

bool ModuleManager::isShowing(std::string_view feature) {
    // The first test is needed because both sides are null when no window is open and the feature
    // isn't built, and they would compare as equal. Full windows don't count here.
    return showingWindow() && showingWindow() == getViewByName(feature);
}

View* ModuleManager::showingFullWindow() {
    return fullWindowSlot().current();
}

// Windows that are already open are not shown again on the new host, so it should be set before
// the first window opens.
void ModuleManager::setWindowHost(std::unique_ptr<WindowHost> host) {
    ViewSlot::windowHost = std::move(host);
}

}  // namespace game
