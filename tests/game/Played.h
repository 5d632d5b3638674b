// The whole game as a player has it, with a server of its own, on clocks that only the test moves.
#pragma once

#include "game/index.h"
#include "localserver/Server.h"
#include "support/Screen.h"

class Played : public Screen {
public:
    /// Begins with nothing remembered and nothing downloaded.
    /// On a lively server others chat and win things.
    explicit Played(int width = 960, int height = 640, bool isLively = false);
    ~Played();

    localserver::Server& server() { return *gameServer; }

    /// Starts the game anew on the same device, which remembers what it did.
    void restart();

    /// Lets the game run until something is so; a minute of its time at most.
    [[nodiscard]] bool until(const std::function<bool()>& condition);
    /// Until an object of this name can be seen.
    [[nodiscard]] bool sees(std::string_view name);
    /// Until this text stands somewhere on the screen.
    [[nodiscard]] bool reads(std::string_view text);

    /// Signs in to the channel; the server list opens.
    void signIn(const std::string& account = "bao");
    void pickServer();
    /// All the way to the city, with a new character if need be, where the notices greet the player.
    void arrive(const std::string& account = "bao");
    /// The same, with the notices closed again.
    void enter(const std::string& account = "bao");
    /// By the button in its corner.
    void closeWindow();

    /// The guide explains what a new level opens, and covers the screen for it. Otherwise the houses simply open.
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
