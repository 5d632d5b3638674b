// A number that springs from who was hit or healed, and is gone a second later.
#pragma once

#include "engine/display/Container.h"
#include "engine/time/Clock.h"
#include "game/base/Basics.h"

namespace game::battle {

class BattleDamageNumber : public Container {
public:
    /// `color` is that of a 0: "red" unless it says "gre". Gains are always green, losses always red.
    static Ref<BattleDamageNumber> fromPool(int num, std::string_view color = "", bool isCrit = false);
    /// Ends its flight.
    static void toPool(Ref<BattleDamageNumber> number);

    void reset(int num, std::string_view color, bool isCrit);
    /// Drifts against `dir`, and goes back to the pool by itself.
    void show(Container& parent, Point pos, int dir = 1);

private:
    void advance(double seconds);
    void pose();

    Ref<Animated> flight;
    Point start;
    double xVelocity = 0;
    double elapsed = 0;
    double fullSize = 1;
};

}  // namespace game::battle
