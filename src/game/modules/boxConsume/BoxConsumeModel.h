// The box that waits, and its opening.
#pragma once

#include "game/base/Model.h"
#include "game/controls/Countdown.h"

namespace game::boxConsume {

/// Raises "openBoxConsumeReturn" when `box` has changed.
class BoxConsumeModel : public Model {
public:
    /// The ways to open it.
    static constexpr int COMMON = 1, LUXURY = 2;

    void initialize() override;

    /// Opens it in one of these ways.
    void open(int kind);
    /// {icommon, igood, has_pay}; none while the server has told of no box, and once that is gone.
    const Value& box() const { return offer; }
    int secondsLeft() const { return time->secondsLeft(); }

private:
    void onOpen(const Reply& reply);
    void onWatched(const Reply& reply);
    void onReward(const Reply& reply);
    void setBox(Value box);

    Value offer;
    /// What the box holds that the player has asked to open.
    Value awardData;
    const Ref<Countdown> time = make<Countdown>();
};

}  // namespace game::boxConsume
