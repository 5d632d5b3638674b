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
    /// number of seconds until this changes, and `level` is the level that the player needs, or 0 if he has
    /// reached it.
    void setAcData(Ref<ActionResult> status) { update(this, encounterStatus, std::move(status), Flag::Data); }
    static bool isLevelTooLow(const ActionResult& status) { return status.result != 1 && status.level > 0; }
    void stopTime() { countdown->stop(); }

protected:
    void initialize() override;
    void draw() override;

private:
    struct Half {
        Ref<Image> scene;
        Ref<CustomButton> btnEnter;
    };

    Half addHalf(double x, const char* scene, const char* title);
    void addOpeningTime();
    /// Adds a light that becomes brighter and darker again and again.
    Ref<Image> addGlow(Point centre, Colour tint);
    void showTime();

    Ref<ActionResult> encounterStatus;
    const Ref<Countdown> countdown = adopt(make<Countdown>());
    Ref<SceneryClock> sceneryClock;
    Half encountersHalf;
    Ref<Image> encountersGlow;
    /// Shows when the encounters open or close. Hidden while the player's level is too low.
    Ref<Panel> openingTimePanel;
    Ref<CustomLabel> lblState, lblTime;
};

}  // namespace game::rankArena
