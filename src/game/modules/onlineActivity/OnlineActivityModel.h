// The notice, the race, and the player's digs.
#pragma once

#include "game/controls/FightStarter.h"

namespace game::onlineActivity {

/// Raises "openOnlineActResult" with the events of the notice, "openBlueRaceResult" with the race,
/// "digResult" with the seconds that the player digs from now on, "cancelled" when he has given up a dig, "cancelLost"
/// when nobody knows whether he has, and "fought" after a battle in the middle of one.
class OnlineActivityModel : public Model {
public:
    void initialize() override;

    /// Asks for whatever the player's flag says.
    void openWay(bool isSeen);
    void startDig();
    /// The window has been opened, or the server has spoken: an end of the race that was noticed here no
    /// longer holds.
    void forgetEnd() { hasEnded = false; }
    /// The digging is over, however it ended: no battle of it can come any more.
    void endDig() { fight->cancel(); }

protected:
    void onDispose() override;

private:
    void onNotice(const Reply& reply);
    void onRace(const Reply& reply);
    void onDig(const Reply& reply, bool isStart);
    void takeUpLostStart();

    const Ref<FightStarter> fight = make<FightStarter>();
    bool hasEnded = false;
    int digsLeft = 0, readyTime = 0;
    /// Before the last start.
    int digsBefore = 0;
    double startedAt = 0;
    bool isStartLost = false;
};

}  // namespace game::onlineActivity
