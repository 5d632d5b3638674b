/*
 * Checks that a module is built only after its files have arrived, and not at all if it is removed
 * before. Models and modules append words to a shared text, which shows what happened and in which
 * order.
 */
#include "game/manager/LoadingModule.h"

#include <gtest/gtest.h>

#include "engine/core/Background.h"
#include "game/base/Model.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/ResourceManager.h"

using namespace game;

namespace {

std::string events;

struct FairModel : Model {
    void initialize() override { events += "joined "; }
};

struct FairModule : LoadingModule {
    static constexpr auto NAME = "fair";
    FairModule() : LoadingModule(NAME) {}
    void initialize() override {
        create<FairModel>();
        loadAssets({.files = {"fair.json"}});
    }
    void onReady() override {
        // Writes "ready" only if the file's content can already be found when the module is built.
        events += ResourceManager::instance().getObject("fair").isNone() ? "bare " : "ready ";
    }
};

}  // namespace

TEST(LoadingModule, IsBuiltWhenItsFilesAreLoadedUnlessItWasRemoved) {
    events = "";
    // The file is put into the cache, so that loading finds it there.
    Folder::cache().write("fair.json", "{\"stalls\":3}");
    ModuleManager::registerModule<FairModule>();
    EXPECT_EQ(events, "");
    ModuleManager::removeModule<FairModule>();
    Background::waitForAll();
    EXPECT_EQ(events, "") << "a module that was removed while it was loading must not be built";

    ModuleManager::registerModule<FairModule>();
    Background::waitForAll();
    EXPECT_EQ(events, "joined ready ");
    ModuleManager::removeModule<FairModule>();
    Folder::cache().remove("fair.json");
    // Replaces the loaded object with an empty value, so that later tests don't find it.
    ResourceManager::instance().addObject("fair", Value());
}
