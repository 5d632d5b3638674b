// A number that jumps up from a unit when its life changes, and disappears a second later.
#pragma once

#include "engine/display/Container.h"
#include "engine/time/Clock.h"
#include "game/utils/Basics.h"

namespace game::battle {

class BattleDamageNumber : public Container {
public:
    /// Gains are always green, losses always red. For 0, `color` decides: "gre" is green, and "" is red.
    static Ref<BattleDamageNumber> fromPool(int num, std::string_view color = "", bool isCrit = false);
    /// Stops the number and keeps it for later use.
    static void toPool(Ref<BattleDamageNumber> number);

    void reset(int num, std::string_view color, bool isCrit);
    /// Starts the motion. Red numbers drift sideways, to the left if `dir` is 1. At the end, the number
    /// returns to the pool by itself.
    void show(Container& parent, Point pos, int dir = 1);
    /// Returns whether the number has just been shown at this point, and has not moved yet.
    bool isStartingAt(Point pos) const { return elapsed == 0 && start == pos; }

private:
    void advance(double seconds);
    void updatePose();

    Ref<Animated> motion;
    Point start;
    double xVelocity = 0;
    double elapsed = 0;
    double fullScale = 1;
};

}  // namespace game::battle
