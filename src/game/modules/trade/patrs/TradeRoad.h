// The landscape, with the caravans that travel through it. The caravans also move on while the window is
// closed.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

/// Raises "arrived" for each caravan whose time is over, and "speedUp" when the player wants all caravans to
/// arrive immediately.
class TradeRoad : public Control {
public:
    /// Shows the caravans of this state. If `isTravelling` is false, only the landscape is visible.
    void show(const TradeStateData& state, bool isTravelling);
    void clearBar() { setBarShare(0); }

protected:
    void initialize() override;

private:
    struct Car {
        Ref<Image> marker;
        int tripSeconds;
        int initialSecondsLeft;
        int secondsLeft;
    };
    /// One of the three strips of the landscape. The speed is in pixels per second: near strips move faster.
    struct LandStrip {
        Ref<Container> land;
        double speed;
    };

    void addLand();
    void addTravelArea();
    void onSecond();
    void showProgress();
    void setBarShare(double share);
    void moveLandscape(double seconds);

    std::vector<Car> cars;
    /// The time of the last call of show(), in milliseconds.
    double stateTime = 0;
    const Ref<Timer> secondTimer = make<Timer>(1000, this, &TradeRoad::onSecond);

    Ref<SceneryClock> sceneryClock;
    std::vector<LandStrip> strips;
    double travelSeconds = 0;
    Ref<Container> travelArea, markers;
    Ref<Image> barFill;
    Ref<CustomLabel> departedLabel, experienceLabel;
};

}  // namespace game::trade
