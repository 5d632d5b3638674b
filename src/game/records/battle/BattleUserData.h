// A player in a battle, and his general.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleUserData : engine::Record {
    /// The id of the player; negative for a simulated fighter.
    int id = 0;
    /// The id of the general on the board.
    int tid = 0;
    std::string name;
    int hp = 0;
    int max_hp = 0;
    /// The id of the player's career.
    std::string career;
    int level = 0;
    /// Raises the chance that the player's spells hit critically.
    int mst_critical = 0;
    /// The strengths of the player's units:
    /// - `sol_tough`: enemies hit them critically less often
    /// - `sol_hit`: enemies block their attacks less often
    /// - `sol_critical`: they hit critically more often
    /// - `sol_block`: they block attacks more often
    int sol_tough = 0;
    int sol_hit = 0;
    int sol_critical = 0;
    int sol_block = 0;
    /// Not used.
    int mst_block = 0;
    /// The number of cards that are still in the deck, and the number in the hand.
    int left_card = 0;
    int ready_card = 0;
    /// The column and the row of the general.
    int pos_x = 0;
    int pos_y = 0;
    /// The pictures of the general: the name of an atlas if this is a number above 0, otherwise a folder in
    /// the atlas "hero".
    std::string img_id;
    /// 1 if the player's turns end by themselves as soon as he has no card that he can play.
    int auto_flag = 0;
    /// The blue diamonds for which the players fight in the blue-diamond race.
    int blue_point = 0;
    /// The item id of the general's wings.
    int onload_item = 0;
    /// The power of the deck.
    int combat_num = 0;
    /// 1 for male, 0 for female.
    int sex = 0;

    /// The colour of the name: green for the player's own general, white for his partner's, and red for an
    /// enemy's. The client sets it.
    unsigned name_color = 0xffffff;

    RECORD(BattleUserData, (engine::Record),
           (id, tid, name, hp, max_hp, career, level, mst_critical, sol_tough, sol_hit, sol_critical,
            sol_block, mst_block, left_card, ready_card, pos_x, pos_y, img_id, auto_flag, blue_point,
            onload_item, combat_num, sex))

    /// Returns whether `img_id` is the name of an atlas.
    bool hasOwnAtlas() const {
        return img_id.find_first_not_of("0123456789") == img_id.npos &&
               img_id.find_first_not_of('0') != img_id.npos;
    }
};

}  // namespace game
