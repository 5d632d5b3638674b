// The whole game as it runs on a player's device, with a local server of its own. The test moves the time.
#pragma once

#include "game/index.h"
#include "localserver/Server.h"
#include "support/Screen.h"

class WholeGame : public Screen {
public:
    /// Begins without any saved data or downloads. If `isLively` is true, simulated players chat and win
    /// rewards.
    explicit WholeGame(int width = 960, int height = 640, bool isLively = false);
    ~WholeGame();

    localserver::Server& server() { return *gameServer; }

    /// Closes the game and starts it again on the same device, with its saved data.
    void restart();

    /// Runs the game until the condition is true, but at most for a minute of game time. Returns whether it
    /// is true.
    [[nodiscard]] bool waitUntil(const std::function<bool()>& condition);
    /// Waits until an object with this name is visible.
    [[nodiscard]] bool waitForObject(std::string_view name);
    /// Waits until this text is on the screen.
    [[nodiscard]] bool waitForText(std::string_view text);

    /// Signs in to the channel. Then the list of game servers opens.
    void signIn(const std::string& account = "bao");
    void pickServer();
    /// Signs in and enters the city, with a new character if necessary. The notices are then open.
    void enterWithNotices(const std::string& account = "bao");
    /// Like enterWithNotices(), but also closes the notices.
    void enter(const std::string& account = "bao");
    /// Returns whether this button has a badge.
    static bool hasDot(const engine::Container& button);
    /// Closes the open window with the button in its corner.
    void closeWindow(Caller caller = Caller::current());

    /// Whether the new player's guide runs. If so, it covers the screen to explain each feature that a new
    /// level opens.
    bool hasGuide = false;

protected:
    void awaitBackgroundWork() override;
    bool isCovered(const engine::DisplayObject& object) override;

private:
    void startGame();
    void endGame();

    const int screenWidth, screenHeight;
    engine::Ref<localserver::Server> gameServer;
    engine::Ref<game::index> gameRoot;
};
