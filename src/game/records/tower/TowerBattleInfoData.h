// The player's progress in the tower, and what he has for the next fights.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerBattleInfoData : engine::Record {
    /// The fights that are still free today.
    int free_num = 0;
    /// The floor on which the player fights next, or the last floor if he has won all. 0 until the server has
    /// sent the data.
    int current_floor = 0;
    /// The group of enemies on this floor.
    int current_enemy_id = 0;
    /// The tower coins that the player owns.
    int btc_money = 0;
    /// Not used.
    engine::Value kit_display;
    /// The tickets that the player owns; each pays for one fight.
    int challenge_ticket = 0;
    /// Not 0 if the next fight is free.
    int alive_status = 0;
    /// 1 if the player has won all floors.
    int is_top = 0;
    RECORD(TowerBattleInfoData, (engine::Record),
           (free_num, current_floor, current_enemy_id, btc_money, kit_display, challenge_ticket, alive_status,
            is_top))

    /// Returns whether the server has sent the data.
    bool hasArrived() const { return current_floor > 0; }
    bool canFightForFree() const { return free_num != 0 || alive_status != 0; }
};

}  // namespace game
