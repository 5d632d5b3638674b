// Loads the blue-diamond race or its announcement, and sends the requests for digging.
#pragma once

#include "game/controls/FightStarter.h"

namespace game::onlineActivity {

/// Raises these events:
/// - "openOnlineActResult" with the server's list of activities, for the announcement.
/// - "openBlueRaceResult" with the data of the race.
/// - "digResult" with the number of seconds for which the player digs from now on. 0 means that he is not
///   digging.
/// - "cancelled" when the player has cancelled a dig.
/// - "cancelLost" when the reply to a cancellation was lost, so that the client does not know whether the
///   player is still digging.
/// - "fought" after a battle for the diamonds of a dig.
class OnlineActivityModel : public Model {
public:
    void initialize() override;

    /// Loads the race or its announcement, as the player's `online_activity_flag` says. The request covers
    /// the screen only if the window is open.
    void openWay(bool isWindowOpen);
    void startDig();
    /// Call this when the window is opened, or when the server says that a race has begun. The model then no
    /// longer assumes that the race is over for this player.
    void forgetEnd() { hasEnded = false; }
    /// Call this when a dig is over, for whatever reason. The model then no longer waits for a battle.
    void endDig();

private:
    void onAnnouncement(const Reply& reply);
    void onRace(const Reply& reply);
    void onDig(const Reply& reply, bool isStart);
    void resumeDig();

    const Ref<FightStarter> fightStarter = adopt(make<FightStarter>());
    /// True if the server's data says that the race is over for this player.
    bool hasEnded = false;
    /// The number of digs that the player has left.
    int digsLeft = 0;
    /// How long a dig takes.
    int digSeconds = 0;
    /// The value of `digsLeft` before the last dig was requested.
    int digsLeftBefore = 0;
    /// When the last dig was requested, in milliseconds.
    double requestTime = 0;
    /// True if the player is digging, or if the reply to his request for a dig was lost.
    bool mayBeDigging = false;
};

}  // namespace game::onlineActivity
