// The privileges of a VIP level.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct VipData : engine::Record {
    int vip_level = 0;
    /// The gold that a player has to top up for this level.
    int money = 0;
    /// How often the player can buy stamina in a day.
    int energy = 0;
    /// Not used.
    int money_perflop = 0;
    /// The additional silver from a sweep, in percent.
    int fight_perflop = 0;
    /// The other fields are texts for the player. Each describes one privilege. The local server reads the
    /// number in the text. "\" followed by "n" stands for a line break.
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
