// What the battle is like that comes next, or runs.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleInfoData : engine::Record {
    int battleID = 0;
    /// The server's name for it
    std::string key;
    /// Who waited for it has written what it is like
    bool isTaken = false;
    /// The background; 0 leaves it to chance
    int sceneID = 0;
    /// The stage, by which a battle that teaches finds its story
    int mapID = 0;
    /// "win" or "lose", once the last screen is up
    std::string status;
    /// Shows the menu and the switch between fighting by hand and automatically
    bool isOpenMenu = true;
    bool isInBattle = false;
    /// The last screen closes by itself
    bool isAutoFinish = false;
    bool isReport = false;
    /// 1: the board takes the touches of all lit cells. 2: each cell takes its own.
    int dorpCardType = 1;
    std::string music = "battle";
    /// The battle leaves the music alone
    bool isNewer = false;
    RECORD(BattleInfoData, (engine::Record),
           (battleID, key, isTaken, sceneID, mapID, status, isOpenMenu, isInBattle, isAutoFinish, isReport,
            dorpCardType, music, isNewer))

    /// What the new-player guide has set stays.
    void clear() {
        battleID = sceneID = mapID = 0;
        status.clear();
        isReport = isAutoFinish = isInBattle = false;
        music = "battle";
    }
};

}  // namespace game
