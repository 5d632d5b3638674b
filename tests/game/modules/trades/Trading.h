// A player in the city who is old enough for every trade, and a clock that runs in long strides.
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

    int gold() { return player().number("gold"); }
    int silver() { return player().number("silver"); }
    void setPurse(int gold, int silver) {
        player().set("gold", gold);
        player().set("silver", silver);
        step(0.1);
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
    /// Nothing lies over the window, or over the city.
    bool isFree() { return kit::PopUps::all().size() == (game::ModuleManager::showingWindow() ? 1u : 0u); }
    /// Toasts and reward strips go with a tap.
    void dismiss() {
        for (int taps = 0; taps < 3 && !isFree(); ++taps) {
            tap({stage().width() / 2, 4});
            step(0.6);
        }
    }
    bool isEnabled(const char* button) { return find<kit::Button>(button)->isEnabled(); }
    bool isShown(const char* name) { return find(name)->isVisible(); }

    void wait(double seconds) {
        for (; seconds > 0; seconds -= 3) {
            engine::RealTime::step(std::min(3.0, seconds) * 1000);
            step();
        }
        step(0.2);
    }
    /// The game is closed for so long.
    void beAway(double hours) {
        server().switches.clockShift += hours * 3600;
        restart();
        enter();
    }

    /// From now on the server's replies to this request are changed before they leave.
    void bend(int dest, int cmd, std::function<void(engine::Value&)> change) {
        server().on.instead(dest, cmd,
                            [change, real = *server().on.find(dest, cmd)](localserver::Player& asking,
                                                                          const engine::Value& request) {
                                engine::Value reply = real(asking, request);
                                change(reply);
                                return reply;
                            });
    }
};

struct WideTrading : Trading {
    WideTrading() : Trading(1136) {}
};
