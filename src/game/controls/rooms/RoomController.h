// The part of a feature's controller that is the same for all kinds of rooms. It sends the player's requests
// to the server. While the room waits for a battle, the controller expects this battle.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/FightStarter.h"
#include "game/controls/rooms/RoomModel.h"

namespace game {

/// Listens to the events of a RoomWin, which bubble up to the feature's view.
class RoomController : public Controller {
protected:
    void initialize() override;
    void onDispose() override;

    /// Returns the settings for the battle that the room waits for.
    virtual FightSetup fightSetup() const = 0;
    /// Returns whether the player sees the hall. While he does, the list of rooms is loaded again every few
    /// seconds.
    virtual bool isHallShown() const = 0;
    void updateExpectedBattle();

    const Ref<FightStarter> fight = make<FightStarter>();

private:
    RoomModel& roomModel() const;
    void lookForBattle();
    void onSecond();

    /// True after the server has refused to let the player leave, while the client looks for a battle that
    /// explains the refusal.
    bool isLookingForBattle = false;
    int secondsSinceHallRefresh = 0;
};

}  // namespace game
