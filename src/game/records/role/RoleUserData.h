// A general with the values that his level and his equipment give him.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoleUserData : engine::Record {
    int id = 0;
    std::string nickname;
    int level = 0;
    /// Within the level
    int exp = 0;
    int max_exp = 0;
    int hp = 0;
    /// Critical hits: his own, and those of his soldiers
    int hbaoji = 0;
    int sbaoji = 0;
    /// His soldiers' block
    int gedang = 0;
    /// These lower the enemy's block and critical hits
    int s_hit = 0;
    int s_tough = 0;
    /// What the five values come to, in percent
    double hbaoji_rate = 0;
    double sbaoji_rate = 0;
    double gedang_rate = 0;
    double s_hit_rate = 0;
    double s_tough_rate = 0;
    std::string family_name;
    int career_id = 0;
    /// 1 male; told of others only
    int sex = 1;
    int gold = 0;
    int silver = 0;
    RECORD(RoleUserData, (engine::Record),
           (id, nickname, level, exp, max_exp, hp, hbaoji, sbaoji, gedang, s_hit, s_tough, hbaoji_rate,
            sbaoji_rate, gedang_rate, s_hit_rate, s_tough_rate, family_name, career_id, sex, gold, silver))
};

}  // namespace game
