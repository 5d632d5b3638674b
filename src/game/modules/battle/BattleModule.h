// One battle, from its first push to its last screen. Features start theirs through controls/FightStarter.h.
//
// It hears "Report" with the key of a battle to show again, and "Reload" to take up an interrupted one.
// For the guide it hears, with false to end it, "Pause": no further action begins; and "AllowCell" with a cell
// such as "0-3": a card can be put there alone. "PulseRounds" shows what the first two cards still wait for, and
// "CloseCardTip" takes the details of a unit away. Its parts have names: "battleView", "formation" with its lit
// cells, "hand" with its cards "0", "1", ..., "auto", "menu", "finishPanel" with "exit", and "battleCardTip".
// It raises, in this order:
// "BattleSetUp": a battle has come, and whoever waited for it writes info(), which is the event's data.
// "BattleInit": the players are known, and the pictures load.
// "BattleStart": the board is there.
// "MapRewardCallback" or "skyCityFinishCallback", with the reward as the server pushed it.
// "BattleFinish" with "win" or "lose", or with nothing when it was closed before its last screen. By then it
// has left the registry: who asks for the module gets a new one, for the next battle.
#pragma once

#include "game/base/Module.h"
#include "game/records/battle/BattleInfoData.h"

namespace game::battle {

class BattleModule : public Module {
public:
    static constexpr const char* NAME = "battle";

    BattleModule();
    void initialize() override;

    /// What the battle is like. The one record lasts for the whole run.
    static BattleInfoData& info();
    /// Where a cell lies on the board.
    static Rect cellAt(int row, int column);

    /// While `owner` lives, a battle that nobody waited for is shown too: the server counts on the player.
    static void listenForBattles(Object* owner);
    /// Shows the battle of this first push, in place of one that is still on the screen.
    static void begin(const Value& opening);

    /// Removes the module, and tells its listeners the outcome.
    void finish(Value outcome);

protected:
    void onDispose() override;

private:
    void serveGuide();

    bool isFinished = false;
    Value outcome;
};

}  // namespace game::battle
