// Who acts in a step of a battle.
#pragma once

namespace game {

struct CardType {
    /// A player's general.
    static constexpr int HERO = 0;
    static constexpr int SOLDIER = 1;
    static constexpr int SKILL = 2;
};

}  // namespace game
