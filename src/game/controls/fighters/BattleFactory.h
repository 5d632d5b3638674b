// Creates the units and generals of a battle from its records. Load their atlases first: a unit without its
// atlas is invisible.
#pragma once

#include "game/controls/fighters/BattleUserAnimation.h"

namespace game {

class BattleFactory {
public:
    /// The frames per second of a figure at normal battle speed.
    static constexpr double FPS = 8;

    static Ref<BattleRoleAnimation> createRoleAnimation(const BattleActionData& actionData,
                                                        bool isOwn = true);
    /// If `userData` has no `img_id`, the standard picture is shown, and its name is stored in `userData`.
    static Ref<BattleUserAnimation> createUserAnimation(const Ref<BattleUserData>& userData, int dir);
};

}  // namespace game
