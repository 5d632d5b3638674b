// What the core asks of rooms above it. Each feature fills its own hooks at start-up; an empty one does
// nothing.
//
//     hooks().isInBattle = [] { return battle::BattleModel::infoData->isInBattle; };
#pragma once

#include "game/base/Basics.h"

namespace game {

template <class Signature>
class Hook;

template <class Result, class... Args>
class Hook<Result(Args...)> {
public:
    /// What is called looks up its screen at that moment: it outlives every screen.
    template <class Function>
    Hook& operator=(Function function) {
        call = std::move(function);
        return *this;
    }
    Result operator()(Args... args) const { return call ? call(args...) : Result(); }

private:
    std::function<Result(Args...)> call;
};

class IAssetFactory;

struct Hooks {
    /// Where views find their pictures and texts.
    Hook<IAssetFactory*()> assets;
    /// Shows the player a short message that goes away by itself.
    Hook<void(const std::string& text)> showMessage;
    /// Covers the screen while the player has to wait; called again when only the text changes.
    Hook<void(const std::string& languageKey)> showBusy;
    Hook<void()> hideBusy;
    /// The text that stands under a key in the player's language.
    Hook<std::string(const std::string& key)> language;

    /// The server's time of day, such as "13:05".
    Hook<void(const std::string& time)> serverTime;
    /// Signs in to the chosen game server.
    Hook<void()> loginToServer;
    /// The game server that the player signed in to.
    Hook<int()> serverId;
    Hook<bool()> isInBattle;
    /// The connection was lost during a battle: its screen closes, and the battle goes on after signing in
    /// anew.
    Hook<void()> closeBattle;
    /// Takes away all pop-ups.
    Hook<void()> clearScreen;
    Hook<void(int code)> exitGame;
    /// The same account plays on another device: nobody shall connect again.
    Hook<bool()> isLoggedInElsewhere;
    /// The last screen of the battle that is being taken up closes by itself: others wait in the room.
    Hook<void()> autoFinishBattle;
};

Hooks& hooks();

/// Raises what concerns every feature, and "BackFromBattle" for what waits in controls/AfterBattle.h:
/// "ConnectionLost": the line is gone, the screen will be cleared. "DayBegan", "HourBegan": net/Heartbeat.h.
/// "BackInGame": the player is signed in again. Whoever mirrors something of the server asks for it anew.
/// "PaymentArrived", "PayListArrived": the channel has paid, or the list of what it sells is there.
///
///     gameEvents().on("BackInGame", this, [this] { request("openLanterns"); });
Object& gameEvents();

}  // namespace game
