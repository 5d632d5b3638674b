#include "game/manager/LoadingModule.h"

#include <gtest/gtest.h>

#include "engine/core/Background.h"
#include "game/base/Model.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/ResourceManager.h"

using namespace game;

namespace {

std::string seen;

struct FairModel : Model {
    void initialize() override { seen += "joined "; }
};

struct FairModule : LoadingModule {
    static constexpr auto NAME = "fair";
    FairModule() : LoadingModule(NAME) {}
    void initialize() override {
        build<FairModel>();
        loadFirst({.files = {"fair.json"}});
    }
    void onReady() override {
        seen += ResourceManager::instance().getObject("fair").isNone() ? "bare " : "ready ";
    }
};

}  // namespace

TEST(LoadingModule, IsJoinedWhenItsPicturesAreThereUnlessItHasGone) {
    seen = "";
    Folder::cache().write("fair.json", "{\"stalls\":3}");
    ModuleManager::registerModule<FairModule>();
    EXPECT_EQ(seen, "");
    ModuleManager::removeModule<FairModule>();
    Background::finish();
    EXPECT_EQ(seen, "") << "the player has left before it was loaded";

    ModuleManager::registerModule<FairModule>();
    Background::finish();
    EXPECT_EQ(seen, "joined ready ");
    ModuleManager::removeModule<FairModule>();
    Folder::cache().remove("fair.json");
    ResourceManager::instance().addObject("fair", Value());
}
