// The three cards that the tower shows for a group of enemies.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerMainEnemyData : engine::Record {
    int enemy_guoup_id = 0;
    int enemy_first_id = 0;
    int enemy_second_id = 0;
    int enemy_third_id = 0;
    RECORD(TowerMainEnemyData, (engine::Record),
           (enemy_guoup_id, enemy_first_id, enemy_second_id, enemy_third_id))
};

}  // namespace game
