// The base of tests for features that need a player of level 40, such as the caravans or the aquarium. The
// test begins in the city, in the morning.
#pragma once

#include "engine/core/RandomGenerator.h"
#include "game/FeatureGame.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"
#include "kit/Button.h"
#include "kit/PopUps.h"

struct FeatureGameTest : testing::Test, FeatureGame {
    explicit FeatureGameTest(int width = 960) : FeatureGame(width) {
        engine::randomGenerator().seed(7);
        server().switches.setTimeOfDay(8 * 60);
        enter();
        player().userData().set("level", game::DataManager::userData->level = 40);
    }

    void openFeature(const char* feature) {
        game::ModuleManager::openByName(feature, false);
        step(0.4);
    }
    void openActivityPage(int id) {
        game::ModuleManager::tell("activities", "showActivity", id);
        openFeature("activities");
        step(0.4);
    }
    void waitForServer() override { step(0.2); }
    bool isEnabled(const char* button) { return find<kit::Button>(button)->isEnabled(); }
    bool isVisible(const char* name) { return find(name)->isVisible(); }

    /// Lets a long time pass, in steps of at most three seconds.
    void passLongTime(double seconds) {
        for (; seconds > 0; seconds -= 3) {
            engine::RealTime::step(std::min(3.0, seconds) * 1000);
            step();
        }
        step(0.2);
    }
};

struct WideFeatureGameTest : FeatureGameTest {
    WideFeatureGameTest() : FeatureGameTest(1136) {}
};
