// The page on which the player chooses between the ladder and the encounters. It also shows whether the
// encounters are open.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/common/ActionResult.h"

namespace game::rankArena {

/// The frame around one half of the page.
class AreanSelectPanel : public Control {
protected:
    void initialize() override;
};

/// Raises "enterRankArena" for the ladder, "enterArena" for the encounters, and "arenaTimeOut" when the
/// encounters open or close.
class ArenaSelectCanvas : public Control {
public:
    /// Shows whether the encounters are open. In `status`, `result` is 1 if they are open, `cold_time` is the
    /// number of seconds until this changes, and `level` is the level that the player needs.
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
    /// Adds a light that becomes brighter and darker again and again.
    Ref<Image> addGlow(Point at, Colour tint);
    void showTime();

    Ref<ActionResult> shown;
    const Ref<Countdown> countdown = make<Countdown>();
    Ref<SceneryClock> scenery;
    Half encounters;
    Ref<Image> clash;
    /// Shows when the encounters open or close. Hidden while the player's level is too low.
    Ref<Panel> gateSign;
    Ref<CustomLabel> state, time;
};

}  // namespace game::rankArena
