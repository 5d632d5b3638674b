// The choice between the ladder and the encounters, side by side, and whether the encounters are open.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/common/ActionResult.h"

namespace game::rankArena {

/// The frame of one half.
class AreanSelectPanel : public Control {
protected:
    void initialize() override;
};

/// Raises "enterRankArena", "enterArena", and "arenaTimeOut" when the encounters open or close.
class ArenaSelectCanvas : public Control {
public:
    /// `gate` tells with `result` whether they are open, with `cold_time` for how long, and with `level` from
    /// which one the player may enter.
    void setAcData(Ref<ActionResult> gate) { update(this, shown, std::move(gate), Flag::Data); }
    static bool isBarred(const ActionResult& gate) { return gate.result != 1 && gate.level > 0; }
    void stopTime() { countdown->stop(); }

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;

private:
    struct Half {
        Ref<Image> scene;
        Ref<CustomButton> enter;
    };

    Half addHalf(double x, const char* scene, const char* title);
    void addGate();
    /// A light that comes and goes.
    Ref<Image> addGlow(Point at, Colour tint);
    void showTime();

    Ref<ActionResult> shown;
    const Ref<Countdown> countdown = make<Countdown>();
    Ref<SceneryClock> scenery;
    Half encounters;
    Ref<Image> clash;
    /// When the encounters open or close. Empty until the player may enter them.
    Ref<Panel> gateSign;
    Ref<CustomLabel> state, time;
};

}  // namespace game::rankArena
