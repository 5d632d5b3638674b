// Connects the arena's window with its model: entering and leaving rooms, the battles against opponents and
// shadows, and the player's way from the arena into a dungeon.
#pragma once

#include "game/controls/rooms/RoomController.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/ArenaView.h"
#include "game/modules/arena/parts/ArenaShadowBattlePopup.h"

namespace game::arena {

class ArenaController : public ControllerOf<ArenaModel, ArenaView, RoomController> {
public:
    const Ref<ArenaShadowBattlePopup> shadowPopup = adopt(make<ArenaShadowBattlePopup>());

protected:
    void initialize() override;
    FightSetup fightSetup() const override;
    bool isHallShown() const override;

private:
    void listenToView();
    void listenToModel();
    void listenToModule();
    void listenToFight(FightStarter& starter);

    void openWindow(bool showsPoints);
    void onShown();
    void onRoomEntered(Event& event);
    void onRoomLeft();
    void onDungeonInvitation(Event& event);
    void leaveRoomFor(std::string_view request, const Value& data);
    void sendPendingRequest();

    void onShadowsOffered(Event& event);
    void onShadowChosen(Event& event);
    void onShadowReply(Event& event);

    /// Starts the battle against the shadow that the player has chosen.
    const Ref<FightStarter> shadowFight = adopt(make<FightStarter>());
    /// The event that this class raises on the module "copy", with `pendingData`, as soon as the player has
    /// left his room. Empty if no event is waiting.
    std::string pendingRequest;
    Value pendingData;
};

}  // namespace game::arena
