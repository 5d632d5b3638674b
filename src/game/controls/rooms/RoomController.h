// The base class for the controllers of features with rooms. It sends the player's requests to the server,
// and receives the battle of the room.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/FightStarter.h"
#include "game/controls/rooms/RoomModel.h"

namespace game {

/// Listens to the events of a RoomWin, which bubble up to the feature's view.
class RoomController : public ControllerOf<RoomModel, View> {
protected:
    void initialize() override;

    /// Returns the settings for the battle that the room waits for.
    virtual FightSetup fightSetup() const = 0;
    /// Returns whether the player sees the hall. While he does, the list of rooms is loaded again every few
    /// seconds.
    virtual bool isHallShown() const = 0;
    void updateExpectedBattle();

    const Ref<FightStarter> fight = adopt(make<FightStarter>());

private:
    void lookForBattle();
    void onSecond();

    /// True while the client looks for a running battle, because the server did not let the player leave the
    /// room.
    bool isLookingForBattle = false;
    int secondsSinceHallRefresh = 0;
};

}  // namespace game
