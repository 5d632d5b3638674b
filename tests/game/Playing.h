// The whole game, with functions that many tests of features need.
#pragma once

#include "game/Played.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/ModuleManager.h"
#include "kit/List.h"
#include "kit/PopUps.h"

class Playing : public Played {
public:
    using Played::Played;
    virtual ~Playing() = default;

    /// The player's data on the server.
    localserver::Player& player() { return *server().players.of("bao"); }
    /// Returns how many requests with these numbers the server has received.
    int requests(int dest, int cmd) {
        return static_cast<int>(std::ranges::count_if(
            server().received(), [&](const auto& one) { return one.dest == dest && one.cmd == cmd; }));
    }
    /// Returns the name of the feature whose window is open, or "".
    static std::string shown() {
        const game::View* window = game::ModuleManager::showingWindow();
        return window ? window->owner()->name() : "";
    }
    static bool isBusy() { return kit::PopUps::isShown(&game::LoadServiceBar::instance()); }
    /// Returns whether no pop-up lies over the open window, or over the city.
    static bool isFree() {
        return kit::PopUps::all().size() == (game::ModuleManager::showingWindow() ? 1u : 0u);
    }

    int gold() { return player().number("gold"); }
    int silver() { return player().number("silver"); }
    void setPurse(int gold, int silver) {
        player().set("gold", gold);
        player().set("silver", silver);
        step(0.1);
    }

    /// Waits until the server has answered. Tests can override this if a feature needs more or less time.
    virtual void settle() {
        step(0.1);
        EXPECT_TRUE(until([] { return !isBusy(); })) << "the screen stays covered";
        step(0.1);
    }
    /// Closes short messages and new rewards by tapping an empty part of the screen.
    void dismiss() {
        for (int taps = 0; taps < 4 && !isFree(); ++taps) {
            tap({stage().width() / 2, 4});
            pass(0.6);
        }
    }
    /// Closes the game, and enters it again after some hours.
    void beAway(double hours) {
        server().switches.clockShift += hours * 3600;
        restart();
        enter();
    }
    /// From now on, changes the server's replies to this request before they are sent.
    void bend(int dest, int cmd, std::function<void(engine::Value&)> change) {
        server().on.instead(dest, cmd,
                            [change, real = *server().on.find(dest, cmd)](localserver::Player& asking,
                                                                          const engine::Value& request) {
                                engine::Value reply = real(asking, request);
                                change(reply);
                                return reply;
                            });
    }
    void press(const Place& place) {
        tap(place);
        settle();
    }
    void open(const char* feature) {
        game::ModuleManager::openByName(feature, false);
        settle();
    }
    /// Taps "connect again" in the question that appears after the connection was lost.
    void reconnect() {
        ASSERT_TRUE(reads("连接断开"));
        tap("重连中");
    }
    /// Opens the page of the list that contains this card, and returns its cell.
    kit::ListCell* tile(kit::List& list, int card, int cardsAPage = 9) {
        const auto& all = list.dataProvider()->items();
        const auto found = std::ranges::find(all, card, [](const auto& one) { return one["id"].toInt(); });
        const int index = static_cast<int>(found - all.begin());
        list.scrollToPage(index / cardsAPage);
        step();
        return list.cellAt(index);
    }
};
