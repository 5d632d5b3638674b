// The whole game as it runs on a player's device, with a local server of its own. The test moves the time.
#pragma once

#include "game/index.h"
#include "localserver/Server.h"
#include "support/Screen.h"

class Played : public Screen {
public:
    /// Begins without any saved data or downloads. If `isLively` is true, simulated players chat and win
    /// rewards.
    explicit Played(int width = 960, int height = 640, bool isLively = false);
    ~Played();

    localserver::Server& server() { return *gameServer; }

    /// Closes the game and starts it again on the same device, with its saved data.
    void restart();

    /// Runs the game until the condition is true, but at most for a minute of game time. Returns whether it
    /// is true.
    [[nodiscard]] bool until(const std::function<bool()>& condition);
    /// Waits until an object with this name is visible.
    [[nodiscard]] bool sees(std::string_view name);
    /// Waits until this text is on the screen.
    [[nodiscard]] bool reads(std::string_view text);

    /// Signs in to the channel. Then the list of game servers opens.
    void signIn(const std::string& account = "bao");
    void pickServer();
    /// Signs in and enters the city, with a new character if necessary. The notices are then open.
    void arrive(const std::string& account = "bao");
    /// Like arrive(), but also closes the notices.
    void enter(const std::string& account = "bao");
    /// Closes the open window with the button in its corner.
    void closeWindow();

    /// Whether the new player's guide runs. If so, it covers the screen to explain each feature that a new
    /// level opens.
    bool isTaught = false;

protected:
    void awaitOthers() override;
    bool isCovered(const engine::DisplayObject& object) override;

private:
    void start();
    void end();

    const int screenWidth, screenHeight;
    engine::Ref<localserver::Server> gameServer;
    engine::Ref<game::index> root;
};
