// Loads the player's unopened box, and opens it.
#pragma once

#include "game/base/Model.h"
#include "game/controls/Countdown.h"

namespace game::boxConsume {

/// Raises "openBoxConsumeReturn" when the server has sent the state of the box, and when the player no longer
/// has a box. Raises "boxExpired" when the player can no longer open it, because its time is over.
class BoxConsumeModel : public Model {
public:
    void initialize() override;

    /// Opens the box. `kind` is a SmithyCmd::BoxKind.
    void open(int kind);
    /// Call this when the player no longer has the box.
    void forgetBox() { setBox({}); }
    /// The server's record of the box: {icommon, igood, has_pay, ctime}. None if there is no unopened box.
    const Value& unopenedBox() const { return unopenedBox_; }
    /// Returns for how many more seconds the player can open the box.
    int secondsLeft() const { return remainingTime->secondsLeft(); }

private:
    void onOpen(const Reply& reply);
    void onWatched(const Reply& reply);
    void onReward();
    void setBox(Value box);

    Value unopenedBox_;
    /// The ids of the items in the box that is being opened.
    Value awardData;
    const Ref<Countdown> remainingTime = make<Countdown>();
};

}  // namespace game::boxConsume
