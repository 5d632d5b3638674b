// A player of a battle, and his general.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleUserData : engine::Record {
    /// Below 0 for the computer
    int id = 0;
    /// The general on the board
    int tid = 0;
    std::string name;
    int hp = 0;
    int max_hp = 0;
    std::string career;
    int level = 0;
    int mst_critical = 0;
    int sol_tough = 0;
    int sol_hit = 0;
    int sol_critical = 0;
    int sol_block = 0;
    int mst_block = 0;
    /// How many cards are in the deck, and in the hand
    int left_card = 0;
    int ready_card = 0;
    int pos_x = 0;
    int pos_y = 0;
    /// All digits: an atlas of its own. Anything else: a folder of the atlas "hero".
    std::string img_id;
    /// 1 when his turns end by themselves
    int auto_flag = 0;
    int blue_point = 0;
    /// The wings that the general wears
    int onload_item = 0;
    int combat_num = 0;
    int sex = 0;

    /// The client's own: tells the viewer, his friends and his enemies apart
    unsigned name_color = 0xffffff;

    RECORD(BattleUserData, (engine::Record),
           (id, tid, name, hp, max_hp, career, level, mst_critical, sol_tough, sol_hit, sol_critical,
            sol_block, mst_block, left_card, ready_card, pos_x, pos_y, img_id, auto_flag, blue_point,
            onload_item, combat_num, sex))

    bool hasOwnAtlas() const {
        return img_id.find_first_not_of("0123456789") == img_id.npos &&
               img_id.find_first_not_of('0') != img_id.npos;
    }
};

}  // namespace game
