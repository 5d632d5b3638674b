// The base of tests for features that need a player of level 40, such as the caravans or the aquarium. The
// test begins in the city, in the morning.
#pragma once

#include "engine/core/Chance.h"
#include "game/Playing.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"
#include "kit/Button.h"
#include "kit/PopUps.h"

struct Trading : testing::Test, Playing {
    explicit Trading(int width = 960) : Playing(width) {
        engine::chance().seed(7);
        server().switches.setTimeOfDay(8 * 60);
        enter();
        player().user().set("level", game::DataManager::userData->level = 40);
    }

    void open(const char* feature) {
        game::ModuleManager::openByName(feature, false);
        step(0.4);
    }
    void openPage(int id) {
        game::ModuleManager::tell("activities", "showActivity", id);
        open("activities");
        step(0.4);
    }
    void settle() override { step(0.2); }
    bool isEnabled(const char* button) { return find<kit::Button>(button)->isEnabled(); }
    bool isShown(const char* name) { return find(name)->isVisible(); }

    /// Lets a long time pass, in steps of at most three seconds.
    void wait(double seconds) {
        for (; seconds > 0; seconds -= 3) {
            engine::RealTime::step(std::min(3.0, seconds) * 1000);
            step();
        }
        step(0.2);
    }
};

struct WideTrading : Trading {
    WideTrading() : Trading(1136) {}
};
