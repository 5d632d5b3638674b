// The whole game, with functions that many tests of features need.
#pragma once

#include "game/WholeGame.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/ModuleManager.h"
#include "kit/List.h"
#include "kit/PopUps.h"

class FeatureGame : public WholeGame {
public:
    using WholeGame::WholeGame;
    virtual ~FeatureGame() = default;

    /// The player's data on the server.
    localserver::Player& player() { return *server().players.findOrCreate("bao"); }
    /// Returns how many requests with this command the server has received.
    int requestCount(game::Command command) {
        return static_cast<int>(std::ranges::count(server().receivedRequests(), command,
                                                   &localserver::Server::ReceivedRequest::command));
    }
    /// Returns the name of the feature whose window is open, or "".
    static std::string openFeatureName() {
        const game::View* window = game::ModuleManager::showingWindow();
        return window ? window->owner()->name() : "";
    }
    static bool isBusy() { return kit::PopUps::isShown(&game::LoadServiceBar::instance()); }
    /// Returns whether no pop-up lies over the open window, or over the city.
    static bool isUncovered() {
        return kit::PopUps::all().size() == (game::ModuleManager::showingWindow() ? 1u : 0u);
    }

    int gold() { return player().number("gold"); }
    int silver() { return player().number("silver"); }
    void setMoney(int gold, int silver) {
        player().set("gold", gold);
        player().set("silver", silver);
        step(0.1);
    }

    /// Waits until the server has answered. Tests can override this if a feature needs more or less time.
    virtual void waitForServer() {
        step(0.1);
        EXPECT_TRUE(waitUntil([] { return !isBusy(); }))
            << "the screen must be uncovered when the server has answered";
        step(0.1);
    }
    /// Closes short messages and new rewards by tapping an empty part of the screen.
    void closeMessages() {
        for (int taps = 0; taps < 4 && !isUncovered(); ++taps) {
            tap({stage().width() / 2, 4});
            passSeconds(0.6);
        }
    }
    /// Closes the game, and enters it again after some hours.
    void returnAfter(double hours) {
        server().switches.clockShiftSeconds += hours * 3600;
        restart();
        enter();
    }
    /// From now on, changes the server's replies to this request before they are sent.
    void changeReplies(game::Command command, std::function<void(engine::Value&)> change) {
        server().on.replace(command, [change, originalHandler = *server().on.find(command)](
                                         localserver::Player& player, const engine::Value& request) {
            engine::Value reply = originalHandler(player, request);
            change(reply);
            return reply;
        });
    }
    void tapAndWait(const TapTarget& target) {
        tap(target);
        waitForServer();
    }
    void openFeature(const char* feature) {
        game::ModuleManager::openByName(feature, false);
        waitForServer();
    }
    /// Taps "connect again" in the question that appears after the connection was lost.
    void reconnect() {
        ASSERT_TRUE(waitForText("连接断开"));
        tap("重连中");
    }
    /// Opens the page of the list that contains this card, and returns its cell.
    kit::ListCell* showCard(kit::List& list, int card, int cardsPerPage = 9) {
        const auto& cards = list.dataProvider()->items();
        const auto found = std::ranges::find(cards, card, [](const auto& one) { return one["id"].toInt(); });
        const int index = static_cast<int>(found - cards.begin());
        list.scrollToPage(index / cardsPerPage);
        step();
        return list.cellAt(index);
    }
};
