// The land, and the caravans that travel through it. They go on while the window is closed.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

/// Raises "arrived" once for each caravan whose time runs out, and "speedUp" for its button.
class TradeRoad : public Control {
public:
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
