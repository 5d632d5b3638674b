/*
 * Tests how ModuleManager builds, addresses, shows and removes modules, using small lantern
 * modules instead of real features. Their parts append a word to `steps` whenever they are called,
 * so a test can compare the exact order of calls with one string. The modules live in static state
 * of ModuleManager, so the fixture removes them after each test.
 */
#include <gtest/gtest-spi.h>

#include "game/base/Module.h"

#include <gtest/gtest.h>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/base/Controller.h"
#include "game/base/Model.h"
#include "game/manager/ModuleManager.h"

using namespace game;

namespace {

// What the parts of the modules have done, in this order.
std::string steps;

struct LanternModel : Model {
    void initialize() override { steps += "model "; }
    // Joins the request's name and its data: the request buyLantern with 5 is recorded as
    // "buyLantern5 ".
    void request(std::string_view name, Value data) override {
        steps += std::string(name) + data.toText() + " ";
    }
    void onDispose() override {
        // Recorded before the base class is called, so the word marks the beginning of the
        // disposal.
        steps += "-model ";
        Model::onDispose();
    }
};

struct LanternView : View {
    WindowKind kindOfWindow = WindowKind::Window;
    // Writes "blind" if the view is settled without a model, so a wrong building order would show
    // in `steps`.
    void settle(Model* model, IAssetFactory*) override { steps += model ? "view " : "blind "; }
    WindowKind windowKind() const override { return kindOfWindow; }
    void onDispose() override {
        steps += "-view ";
        View::onDispose();
    }
};

struct LanternController : Controller {
    void initialize() override {
        steps += "controller ";
        // Connects the view's event "buy" to the model's request "buyLantern". The view and the
        // model need not know each other.
        requestOn("buy", "buyLantern");
    }
    void onDispose() override {
        steps += "-controller ";
        Controller::onDispose();
    }
};

struct LanternModule : Module {
    static constexpr auto NAME = "lantern";
    LanternModule() : Module(NAME) {}
    void initialize() override {
        build<LanternModel, LanternView, LanternController>();
        on("light", this, [](Event& event) { steps += "lit" + event.data.toText() + " "; });
    }
};

struct FullModule : Module {
    static constexpr auto NAME = "full";
    FullModule() : Module(NAME) {}
    void initialize() override {
        build<LanternView>();
        // The view exists only after build(), so its kind is changed here, before the module's
        // window is opened.
        view<LanternView>()->kindOfWindow = View::WindowKind::FullWindow;
    }
};

struct OtherModule : Module {
    static constexpr auto NAME = "other";
    OtherModule() : Module(NAME) {}
    void initialize() override { build<LanternView>(); }
};

// Silences the log, because some tests address modules that do not exist.
struct Modules : testing::Test {
    Modules() {
        setLogOutput([](std::string_view) {});
        steps = "";
    }
    ~Modules() override {
        ModuleManager::closeAllModule();
        // The list must contain every module that a test here can build. One that is left out
        // would still exist in the next test.
        for (const char* name : {"lantern", "full", "other"})
            ModuleManager::removeModule(name);
        setLogOutput({});
    }
};

}  // namespace

// makeAvailable() alone builds nothing. The model is built first and disposed of last, so the view
// and the controller have it during their whole life.
TEST_F(Modules, AreBuiltAndDisposedInAFixedOrder) {
    ModuleManager::makeAvailable<LanternModule>();
    EXPECT_EQ(ModuleManager::getModuleByName("lantern"), nullptr);
    EXPECT_EQ(ModuleManager::registerModule("nobody"), nullptr);
    auto* lantern = ModuleManager::registerModule("lantern");
    EXPECT_EQ(steps, "model view controller ");
    // Registering a module again returns the existing one.
    EXPECT_EQ(ModuleManager::registerModule<LanternModule>(), lantern);
    EXPECT_EQ(lantern->model()->owner(), lantern);

    steps = "";
    ModuleManager::view<LanternView>()->dispatch("buy", 5);
    EXPECT_EQ(steps, "buyLantern5 ");
    steps = "";
    ModuleManager::removeModule<LanternModule>();
    EXPECT_EQ(steps, "-view -controller -model ");
}

// A command to an unknown module has no effect. The first command to "lantern" builds it and is
// then delivered, so "lit3" follows the building steps. The second finds it built and adds only
// "lit4".
TEST_F(Modules, AreBuiltWhenTheyReceiveTheirFirstCommand) {
    ModuleManager::tell("nobody", "light", 3);
    ModuleManager::makeAvailable<LanternModule>();
    ModuleManager::tell("lantern", "light", 3);
    ModuleManager::tell("lantern", "light", 4);
    EXPECT_EQ(steps, "model view controller lit3 lit4 ");
}

TEST_F(Modules, AnswerQuestionsAndCanBeListenedTo) {
    const auto listener = make<Object>();
    ModuleManager::front("nobody").on("lit", listener.get(), [] {});
    EXPECT_TRUE(ModuleManager::ask("nobody", "twice", 3).isNone());

    ModuleManager::makeAvailable<LanternModule>();
    // front() builds the module, which is why getModuleByName() finds it on the next line. The
    // handler assigns to `steps` instead of appending, which drops the words from the building.
    ModuleManager::front("lantern").on("lit", listener.get(), [] { steps = "heard"; });
    Module* lantern = ModuleManager::getModuleByName("lantern");
    lantern->dispatch("lit");
    EXPECT_EQ(steps, "heard");
    lantern->answer("twice", [](const Value& number) { return number.toInt() * 2; });
    EXPECT_EQ(ModuleManager::ask("lantern", "twice", 3).toInt(), 6);
    // The name is misspelt on purpose. A command that an existing module does not listen to must
    // be reported as a test failure, and this macro expects that failure.
    EXPECT_NONFATAL_FAILURE(ModuleManager::tell("lantern", "lihgt"), "does not hear lihgt");
}

// Ordinary and full windows are tracked separately, so one of each can be open, while a second
// ordinary window replaces the first.
TEST_F(Modules, ShowOnlyOneWindowAndOneFullWindowAtATime) {
    const auto* lantern = ModuleManager::openByClass<LanternModule>();
    const auto* full = ModuleManager::openByClass<FullModule>();
    EXPECT_EQ(ModuleManager::showingWindow(), lantern->view());
    EXPECT_EQ(ModuleManager::showingFullWindow(), full->view());

    const auto* other = ModuleManager::openByClass<OtherModule>();
    EXPECT_EQ(ModuleManager::showingWindow(), other->view());
    // A window that was already replaced raises "Close". This must not change anything.
    lantern->view()->dispatch("Close");
    EXPECT_EQ(ModuleManager::showingWindow(), other->view());
    // With false, opening the window that is already shown leaves it open. Without it, the same
    // call closes the window, as the next step shows.
    ModuleManager::openByClass<OtherModule>(false);
    EXPECT_EQ(ModuleManager::showingWindow(), other->view());
    ModuleManager::openByClass<OtherModule>();
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);

    // A window was removed from the stage without ModuleManager. The next call opens it again.
    ModuleManager::openByClass<OtherModule>();
    // Only the event is raised here. If ModuleManager ignored it, the next call would take the
    // window for open and close it.
    other->view()->dispatch("removedFromStage");
    ModuleManager::openByClass<OtherModule>();
    EXPECT_EQ(ModuleManager::showingWindow(), other->view());

    full->view()->dispatch("Close");
    EXPECT_EQ(ModuleManager::showingFullWindow(), nullptr);
    // When a module is removed, its window closes.
    ModuleManager::openByClass<LanternModule>();
    ModuleManager::removeModule<LanternModule>();
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
}
