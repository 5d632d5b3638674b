// What a VIP level may do.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct VipData : engine::Record {
    int vip_level = 0;
    int money = 0;
    int energy = 0;
    int money_perflop = 0;
    int fight_perflop = 0;
    /// Lines for the player; a backslash with an n begins a new one
    std::string press_num;
    std::string synthetize;
    std::string refresh;
    std::string material_fusion;
    std::string strong_equipment;
    std::string compose_equipment;
    std::string fusion;
    std::string material_equipment;
    std::string luckyAward;
    std::string trade;
    std::string arena;
    std::string tradeFree;
    RECORD(VipData, (engine::Record),
           (vip_level, money, energy, money_perflop, fight_perflop, press_num, synthetize, refresh,
            material_fusion, strong_equipment, compose_equipment, fusion, material_equipment, luckyAward,
            trade, arena, tradeFree))
};

}  // namespace game
