// The settings of the next battle, or of the battle that runs now.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleInfoData : engine::Record {
    /// Not used.
    int battleID = 0;
    /// The server's name for the battle.
    std::string key;
    /// Whether a feature has recognised the battle as its own, and has written its settings here.
    bool isTaken = false;
    /// The id of the background. If it is 0, the client uses the background that the server has sent, or
    /// chooses one by the name of the battle.
    int sceneID = 0;
    /// The id of the mission in the campaign; 0 for all other battles.
    int mapID = 0;
    /// The result, "win" or "lose"; "" until the result screen opens.
    std::string status;
    /// Shows the menu, and the button that lets the player's cards play automatically.
    bool isOpenMenu = true;
    bool isInBattle = false;
    /// The result screen closes by itself.
    bool isAutoFinish = false;
    /// The battle is a replay.
    bool isReport = false;
    /// How the board handles a tap on a square where the player can use a card. 2 is only for the first
    /// battle of a new player, all others have 1.
    int dorpCardType = 1;
    /// The name of the music.
    std::string music = "battle";
    /// The battle doesn't change the music. No code sets this field.
    bool isNewer = false;
    RECORD(BattleInfoData, (engine::Record),
           (battleID, key, isTaken, sceneID, mapID, status, isOpenMenu, isInBattle, isAutoFinish, isReport,
            dorpCardType, music, isNewer))

    /// Resets the settings after a battle. The next battle sets `key` and `isTaken` again. isOpenMenu and
    /// dorpCardType stay, because the new player's guide sets them.
    void clear() {
        battleID = sceneID = mapID = 0;
        status.clear();
        isReport = isAutoFinish = isInBattle = false;
        music = "battle";
    }
};

}  // namespace game
