// Connects the arena's window with its model: entering and leaving rooms, the battles against opponents and
// shadows, and the player's way from the arena into a dungeon.
#pragma once

#include "game/controls/rooms/RoomController.h"
#include "game/modules/arena/parts/ArenaShadowBattlePopup.h"

namespace game::arena {

class ArenaModel;
class ArenaView;

class ArenaController : public RoomController {
public:
    const Ref<ArenaShadowBattlePopup> shadows = make<ArenaShadowBattlePopup>();

protected:
    void initialize() override;
    void onDispose() override;
    FightSetup fightSetup() const override;
    bool isHallShown() const override;

private:
    ArenaModel& arena() const;
    ArenaView& window() const;
    void listenToView();
    void listenToModel();
    void listenToOthers();
    void listenToFight(FightStarter& starter);

    void open(bool isPoints);
    void onShown();
    void onEntered(Event& event);
    void onLeft();
    void onInvited(Event& event);
    void leaveFor(std::string_view request, const Value& data);
    void followWish();

    void onShadows(Event& event);
    void onChosen(Event& event);
    void onShadowAnswer(Event& event);

    /// Starts the battle against the shadow that the player has chosen.
    const Ref<FightStarter> duel = make<FightStarter>();
    /// The event that "copy" receives with `pendingData` as soon as the player has left his room. Empty if
    /// there is none.
    std::string wishedRequest;
    Value wishedData;
};

}  // namespace game::arena
