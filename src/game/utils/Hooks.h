// The basic parts of the game must not include its features, controls and managers, but need a few of their
// functions. They call these functions through hooks. A hook that has not been set yet does nothing, and
// returns an empty value.
//
//     hooks().isLoggedInElsewhere = [] { return ChatModel::_isRelogin; };
#pragma once

#include "game/utils/Basics.h"

namespace game {

template <class Signature>
class Hook;

template <class Result, class... Args>
class Hook<Result(Args...)> {
public:
    /// Sets the function. It may be called after its screen was closed, so it must not keep a pointer to a
    /// screen, but look for the screen at each call.
    template <class Function>
    Hook& operator=(Function function) {
        function_ = std::move(function);
        return *this;
    }
    Result operator()(Args... args) const { return function_ ? function_(args...) : Result(); }

private:
    std::function<Result(Args...)> function_;
};

class IAssetFactory;

struct Hooks {
    /// Returns the object from which views get their pictures and texts.
    Hook<IAssetFactory*()> assets;
    /// Shows the player a short message that goes away by itself.
    Hook<void(const std::string& text)> showMessage;
    /// Covers the screen while the player has to wait. If the screen is already covered, only changes the
    /// text.
    Hook<void(const std::string& languageKey)> showBusy;
    Hook<void()> hideBusy;
    /// Returns the text for this key in the player's language.
    Hook<std::string(const std::string& key)> textFor;

    /// Tells the city the server's time of day, such as "13:05".
    Hook<void(const std::string& time)> showServerTime;
    /// Signs in to the chosen game server.
    Hook<void()> loginToServer;
    /// Returns the number of the game server that the player has chosen.
    Hook<int()> serverId;
    Hook<bool()> isInBattle;
    /// Returns whether somebody has signed in to the same account on another device. Then the game must not
    /// connect again.
    Hook<bool()> isLoggedInElsewhere;
    /// Makes the result screen of the current battle close by itself. Used when the other players are waiting
    /// in the room.
    Hook<void()> autoFinishBattle;
};

Hooks& hooks();

/// Returns the object that raises the events for all features:
/// - "ConnectionLost": the connection to the server is lost, and the screen will be cleared.
/// - "BackInGame": the player has signed in again. Features that keep a copy of the server's data must
///   request it again.
/// - "DayBegan", "HourBegan": see net/Heartbeat.h.
/// - "BackFromBattle": a battle is over. controls/AfterBattle.h uses this event.
/// - "PaymentArrived": gold that the player has paid for has arrived.
/// - "PayListArrived": the list of what can be bought with real money has arrived.
///
///     gameEvents().on("BackInGame", this, [this] { request("openLanterns"); });
Object& gameEvents();

}  // namespace game
