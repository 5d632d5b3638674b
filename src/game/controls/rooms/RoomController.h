// What happens around the player's room whatever its kind: his wishes go out, and a battle is expected exactly as
// long as the room waits for one.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/FightStarter.h"
#include "game/controls/rooms/RoomModel.h"

namespace game {

/// Hears, on its view, what a RoomWin asks for.
class RoomController : public Controller {
protected:
    void initialize() override;
    void onDispose() override;

    /// For the battle that the room waits for.
    virtual FightSetup fightSetup() const = 0;
    /// The player sees the hall, whose list is then renewed now and then.
    virtual bool isHallShown() const = 0;
    void followRoom();

    const Ref<FightStarter> fight = make<FightStarter>();

private:
    RoomModel& stay() const;
    void backToBattle();
    void onSecond();

    /// He was not let go, and a battle is looked for that explains it.
    bool isLeaving = false;
    int hallAge = 0;
};

}  // namespace game
