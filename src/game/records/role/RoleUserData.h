// A general with the values that his level and his equipment give him.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoleUserData : engine::Record {
    int id = 0;
    std::string nickname;
    int level = 0;
    /// The experience since the last level, and the experience that the next level needs.
    int exp = 0;
    int max_exp = 0;
    int hp = 0;
    /// Raises the chance that the general's spells hit critically.
    int hbaoji = 0;
    /// Raises the chance that his units hit critically.
    int sbaoji = 0;
    /// Raises the chance that his units block an attack.
    int gedang = 0;
    /// `s_hit` makes the enemies block less, and `s_tough` makes them hit critically less often.
    int s_hit = 0;
    int s_tough = 0;
    /// The effect of these five values, in percent.
    double hbaoji_rate = 0;
    double sbaoji_rate = 0;
    double gedang_rate = 0;
    double s_hit_rate = 0;
    double s_tough_rate = 0;
    /// The guild.
    std::string family_name;
    int career_id = 0;
    /// 1 for male, 0 for female. The server sends this field only for other players.
    int sex = 1;
    int gold = 0;
    int silver = 0;
    RECORD(RoleUserData, (engine::Record),
           (id, nickname, level, exp, max_exp, hp, hbaoji, sbaoji, gedang, s_hit, s_tough, hbaoji_rate,
            sbaoji_rate, gedang_rate, s_hit_rate, s_tough_rate, family_name, career_id, sex, gold, silver))
};

}  // namespace game
