// The whole game, with what tests of features need once the player is in it.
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

    /// The server's record of him.
    localserver::Player& player() { return *server().players.of("bao"); }
    /// How many of these the server has got.
    int requests(int dest, int cmd) {
        return static_cast<int>(std::ranges::count_if(
            server().received(), [&](const auto& one) { return one.dest == dest && one.cmd == cmd; }));
    }
    /// The feature whose window is open.
    static std::string shown() {
        const game::View* window = game::ModuleManager::showingWindow();
        return window ? window->owner()->name() : "";
    }
    static bool isBusy() { return kit::PopUps::isShown(&game::LoadServiceBar::instance()); }
    /// Nothing lies over the window, or over the city.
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

    /// Until the server has answered. A feature whose screens need longer, or less, says so here.
    virtual void settle() {
        step(0.1);
        EXPECT_TRUE(until([] { return !isBusy(); })) << "the screen stays covered";
        step(0.1);
    }
    /// Toasts and reward strips go with a tap where nothing else is.
    void dismiss() {
        for (int taps = 0; taps < 4 && !isFree(); ++taps) {
            tap({stage().width() / 2, 4});
            pass(0.6);
        }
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
    void press(const Place& place) {
        tap(place);
        settle();
    }
    void open(const char* feature) {
        game::ModuleManager::openByName(feature, false);
        settle();
    }
    /// Answers the question that a lost connection brings.
    void reconnect() {
        ASSERT_TRUE(reads("连接断开"));
        tap("重连中");
    }
    /// Turns to the page on which the card lies.
    kit::ListCell* tile(kit::List& list, int card, int cardsAPage = 9) {
        const auto& all = list.dataProvider()->items();
        const auto found = std::ranges::find(all, card, [](const auto& one) { return one["id"].toInt(); });
        const int index = static_cast<int>(found - all.begin());
        list.scrollToPage(index / cardsAPage);
        step();
        return list.cellAt(index);
    }
};
