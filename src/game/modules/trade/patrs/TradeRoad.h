// The landscape, with the caravans that travel through it. The caravans also move on while the window is
// closed.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

/// Raises "arrived" for each caravan whose time is over, and "speedUp" when the player taps the button for
/// it.
class TradeRoad : public Control {
public:
    /// Shows the caravans of this state. If `isTravelling` is false, only the landscape is visible.
    void show(const TradeStateData& state, bool isTravelling);
    void emptyBar() { fillBar(0); }

protected:
    void initialize() override;

private:
    struct Car {
        Ref<Image> marker;
        int trip;
        int leftAtFirst;
        int left;
    };
    /// One of the three strips of the landscape. The speed is in pixels per second: near strips move faster.
    struct Strip {
        Ref<Container> land;
        double speed;
    };

    void addLand();
    void addTravelArea();
    void onSecond();
    void showProgress();
    void fillBar(double share);
    void roll(double seconds);

    std::vector<Car> cars;
    /// The time of the last call of show(), in milliseconds.
    double shownAt = 0;
    const Ref<Timer> second = make<Timer>(1000, this, &TradeRoad::onSecond);

    Ref<SceneryClock> scenery;
    std::vector<Strip> strips;
    double travelled = 0;
    Ref<Container> travelArea, markers;
    Ref<Image> fill;
    Ref<CustomLabel> departed, experience;
};

}  // namespace game::trade
