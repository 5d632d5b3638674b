// How far the player has climbed, and what he has for going on.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerBattleInfoData : engine::Record {
    /// Fights left that cost nothing today
    int free_num = 0;
    /// To be fought next; the last one also when all are won. 0 until the server has told
    int current_floor = 0;
    /// Who waits there
    int current_enemy_id = 0;
    /// Tower coins
    int btc_money = 0;
    engine::Value kit_display;
    int challenge_ticket = 0;
    /// Not 0: the next fight costs nothing
    int alive_status = 0;
    /// 1 when all floors are won
    int is_top = 0;
    RECORD(TowerBattleInfoData, (engine::Record),
           (free_num, current_floor, current_enemy_id, btc_money, kit_display, challenge_ticket, alive_status,
            is_top))

    bool isKnown() const { return current_floor > 0; }
    bool canFightForFree() const { return free_num != 0 || alive_status != 0; }
};

}  // namespace game
