/*
 * Draws the moving landscape and a marker above a progress bar for each caravan that is not at
 * home. show() rebuilds the list of cars from a state and starts secondTimer. Once a second,
 * onSecond() works out the time left, lets showProgress() place the markers, and raises "arrived"
 * for caravans that reach zero. When none is on its way, showProgress() stops the timer.
 * moveLandscape() checks the same timer, so the scenery then stands still too.
 */
#include "game/modules/trade/patrs/TradeRoad.h"

#include <cmath>

#include "game/controls/Ink.h"
#include "game/modules/trade/patrs/GradeStrip.h"

namespace game::trade {

namespace {

constexpr double WIDTH = 938, HEIGHT = 252, HEIGHT_UNDER_PANELS = 168, CAR_WIDTH = 104;
constexpr int NEAR_LAND_Y = 131;
constexpr Rect BAR{50, 212, 620, 24};
/// The longest time that the bar can show. If a journey takes longer, the bar stays empty until only this
/// time is left.
constexpr int MAX_BAR_SECONDS = 1801;

}  // namespace

void TradeRoad::initialize() {
    setSize(WIDTH, HEIGHT);
    addLand();
    addTravelArea();
    sceneryClock = make<SceneryClock>(this, 8);
    sceneryClock->onStep(this, &TradeRoad::moveLandscape);
}

void TradeRoad::addLand() {
    // The sand under the panels does not move. Otherwise the panels would have to be drawn again whenever it
    // moves.
    const auto sand = add(picture("trade/land-near", "caravan"), 0, NEAR_LAND_Y);
    // The clip starts 252 - 131 = 121 pixels down the picture, which is y = 252 on the road. That
    // is exactly where the clip of the moving strips ends, so the two parts of the sand meet
    // there.
    sand->setClip(Rect{0, HEIGHT - NEAR_LAND_Y, WIDTH, HEIGHT_UNDER_PANELS});
    sand->setTouchable(false);
    const auto landArea = add(make<Container>());
    landArea->setClip(Rect{0, 0, WIDTH, HEIGHT});
    landArea->setTouchable(false);
    for (const auto& [name, y, speed] : {std::tuple("trade/land-far", 1, 1.0),
                                         {"trade/land-middle", 41, 3.0},
                                         {"trade/land-near", NEAR_LAND_Y, 8.0}}) {
        strips.push_back({landArea->add(make<Container>(), 0, y), speed});
        // Two copies lie side by side, so the area stays covered while the strip moves left by up
        // to one WIDTH.
        for (const double x : {0.0, WIDTH})
            strips.back().land->add(picture(name, "caravan"), x, 0);
    }
}

void TradeRoad::addTravelArea() {
    travelArea = add(make<Container>());
    travelArea->setVisible(false);
    const auto addPlate = [this](double x, double width) {
        travelArea->add(panel(Panel::PANEL_EIGHTTEEN), x, 10, width, 36);
        return travelArea->add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), x, 14,
                               width);
    };
    departedLabel = addPlate(14, 200);
    experienceLabel = addPlate(220, 260);
    travelArea->add(picture("trade/progress-bar-bg", "caravan"), BAR.x, BAR.y);
    barFill = travelArea->add(picture("trade/progress-bar-fill", "caravan"), BAR.x, BAR.y);
    markers = travelArea->add(make<Container>(), BAR.x, BAR.y - 68);
    const auto speedUp =
        travelArea->add(button("blue48"), 760, 180, 140, 60)->onTap(this, [this] { dispatch("speedUp"); });
    speedUp->setName("speedUp");
    speedUp->setIcon(texture("daoda", "caravan"));
}

void TradeRoad::show(const TradeStateData& state, bool isTravelling) {
    markers->disposeChildren();
    cars.clear();
    for (const auto& car : state.car_list) {
        if (car->status == TradeCarData::AT_HOME)
            continue;
        const auto marker = markers->add(make<Image>());
        // A caravan beyond MAX_CARAVANS, or one without a valid grade, gets no texture, but it is
        // still counted and timed.
        if (isGrade(car->car_quality) && cars.size() < TradeStateData::MAX_CARAVANS)
            marker->setTexture(texture("trade/car" + std::to_string(car->car_quality), "caravan"));
        // A travelling caravan without any time left arrives one second later, unless the player already has
        // its reward.
        const int minSecondsLeft = state.isCollected ? 0 : 1;
        const int secondsLeft =
            car->status == TradeCarData::TRAVELLING ? std::max(minSecondsLeft, car->left_time) : 0;
        // The trip lasts at least one second, because showProgress() divides by it, and never less
        // than the time left, so no marker starts left of the bar. With time_consume 0 and
        // left_time 90, it becomes 90.
        cars.push_back({marker, std::max({1, secondsLeft, car->time_consume}), secondsLeft, secondsLeft});
    }
    travelArea->setVisible(isTravelling);
    departedLabel->setText(text("trade_yichuchedui") + ": " + std::to_string(cars.size()));
    experienceLabel->setText(text("tarde_TradeExp") + std::to_string(state.total_exp));
    stateTime = RealTime::now();
    secondTimer->reset();
    secondTimer->start();
    showProgress();
}

void TradeRoad::onSecond() {
    // The time comes from the clock and not from counted ticks, so a late tick catches up. With 90
    // seconds at first and 30.4 passed, 60 are left.
    const int secondsPassed = static_cast<int>(std::round((RealTime::now() - stateTime) / 1000));
    int arrivals = 0;
    // Only a caravan that still had time left can arrive here, so each one is reported once per
    // show().
    for (Car& car : cars)
        if (car.secondsLeft > 0 &&
            (car.secondsLeft = std::max(0, car.initialSecondsLeft - secondsPassed)) == 0) {
            car.marker->setVisible(false);
            ++arrivals;
        }
    showProgress();
    // The events are raised after the loop, so a listener may call show() and rebuild the list of
    // cars.
    while (arrivals-- > 0)
        dispatch("arrived");
}

// Moves the caravans to their positions. The bar shows how soon the next caravan arrives.
void TradeRoad::showProgress() {
    // The two minimums may come from different caravans. With trips of 1200 and 1800 seconds and
    // 900 and 300 left, the share is (1200 - 300) / 1200 = 0.75. It stays between 0 and 1, because
    // no trip is shorter than its time left.
    int minSecondsLeft = MAX_BAR_SECONDS, minTripSeconds = MAX_BAR_SECONDS;
    bool isAnyOnItsWay = false;
    for (const Car& car : cars) {
        // A marker can move 620 - 104 = 516 pixels. After 900 of 1200 seconds it stands at 387.
        car.marker->setX(
            std::round((BAR.width - CAR_WIDTH) * (car.tripSeconds - car.secondsLeft) / car.tripSeconds));
        if (car.secondsLeft == 0)
            continue;
        isAnyOnItsWay = true;
        minSecondsLeft = std::min(minSecondsLeft, car.secondsLeft);
        minTripSeconds = std::min(minTripSeconds, car.tripSeconds);
    }
    setBarShare(double(minTripSeconds - minSecondsLeft) / minTripSeconds);
    if (!isAnyOnItsWay)
        secondTimer->stop();
}

void TradeRoad::setBarShare(double share) {
    barFill->setClip(Rect{0, 0, std::round(BAR.width * share), BAR.height});
}

void TradeRoad::moveLandscape(double seconds) {
    if (!secondTimer->isRunning())
        return;
    travelSeconds += seconds;
    // The shift starts again after one WIDTH: at speed 8, 120 seconds give 960 pixels, so the
    // strip stands at -22.
    for (const LandStrip& strip : strips)
        strip.land->setX(-std::floor(std::fmod(travelSeconds * strip.speed, WIDTH)));
    // The caravans hop one after the other, not all together.
    int hopStep = static_cast<int>(travelSeconds * 8);
    // At step 8 the first caravan is raised by 2 pixels, and at step 9 the fourth, because each
    // caravan is one step ahead of the one before it.
    for (const Car& car : cars)
        car.marker->setY(hopStep++ % 4 == 0 ? -2 : 0);
}

}  // namespace game::trade
