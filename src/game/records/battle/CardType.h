// What acts in a step of a battle: a general, a unit or a spell.
#pragma once

namespace game {

struct CardType {
    /// The general of a player.
    static constexpr int HERO = 0;
    static constexpr int SOLDIER = 1;
    /// A spell.
    static constexpr int SKILL = 2;
};

}  // namespace game
