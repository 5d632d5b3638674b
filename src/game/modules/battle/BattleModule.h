// One battle, from its first push to its result screen. Features start their battles with
// controls/FightStarter.h.
//
// Receives these events:
// - "Report" with the key of an old battle: plays its report
// - "Reload": returns to an interrupted battle. The data is true if there may be none.
// - "Close": closes the battle when the connection is lost. It continues after the next login.
// - "Pause": true stops the battle after the current action, false continues it
// - "AllowCell" with a cell such as "0-3": while it is highlighted, cards can be put only there. false allows all
//   cells again.
// - "PulseRounds": enlarges the number of rounds on the first two cards for a moment
// - "CloseCardTip": closes the details of a unit
//
// The last four are for the new player's guide. The guide finds the parts of the screen by these names:
// "battleView", "formation" with its highlighted cells, "hand" with its cards "0", "1", ..., "auto", "menu",
// "finishPanel" with "exit", and "battleCardTip".
//
// Raises these events, in this order:
// - "BattleSetUp" with info(): a battle begins. The feature that has started it now writes its settings into
//   info().
// - "BattleInit": the players are known, and the pictures begin to load.
// - "BattleStart": the board is shown.
// - "MapRewardCallback" or "skyCityFinishCallback" with the reward from the server
// - "BattleFinish" with "win" or "lose", or without data if the battle was closed before its result screen.
//   The module is no longer registered then, so a new one can be built for the next battle.
//
// It raises "NothingToReload" if it should return to a battle, but the server knows of none, or the player has
// surrendered because the battle could not be loaded.
#pragma once

#include "game/base/Module.h"
#include "game/records/battle/BattleInfoData.h"

namespace game::battle {

class BattleModule : public Module {
public:
    static constexpr const char* NAME = "battle";

    BattleModule();
    void initialize() override;

    /// The settings of the current battle. All battles use the same record.
    static BattleInfoData& info();
    /// Returns the area of a cell, in the coordinates of the board.
    static Rect cellAt(int row, int column);
    /// Returns the area of the cell in which the nearest soldier stands.
    static Rect nearestSoldier(int row, int column);

    /// Shows every battle that the server begins, even if no feature has started one. Ends when `owner` is
    /// disposed.
    static void listenForBattles(Object* owner);
    /// Begins a battle with its first push, and closes a battle that is still on the screen. Ignores a report
    /// that begins during a real battle, and a repeated start of the same battle.
    static void begin(const Value& opening);

    /// Removes the module and raises "BattleFinish" with this outcome. Then gameEvents() raises
    /// "BackFromBattle". If the connection is lost, this event waits until the player is back in the game.
    void finish(Value outcome);

protected:
    void onDispose() override;

private:
    void listenToGuide();

    bool isFinished = false;
    Value outcome;
};

}  // namespace game::battle
