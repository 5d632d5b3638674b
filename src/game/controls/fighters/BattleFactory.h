// Builds the figures of a battle from its records. Their atlases must be loaded; without one a figure is empty.
#pragma once

#include "game/controls/fighters/BattleUserAnimation.h"

namespace game {

class BattleFactory {
public:
    /// Frames in a second, at the plain speed of the replay.
    static constexpr double FPS = 8;

    static Ref<BattleRoleAnimation> createRoleAnimation(const BattleActionData& actionData,
                                                        bool isOwn = true);
    /// Gives a player without a picture the usual one.
    static Ref<BattleUserAnimation> createUserAnimation(const Ref<BattleUserData>& userData, int dir);
};

}  // namespace game
