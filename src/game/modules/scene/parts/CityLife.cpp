#include "game/modules/scene/parts/CityLife.h"

#include "game/controls/Create.h"

namespace game::scene {

namespace {

constexpr double CITY_WIDTH = 1136;

// A point on the road where the rider turns or rests, and the seconds that he rests there.
struct Stop {
    Point position;
    double restSeconds;
};
constexpr Stop STOPS[] = {{{600, 525}, 2}, {{685, 425}, 0}, {{690, 370}, 6}, {{690, 415}, 0},
                          {{600, 525}, 1}, {{830, 598}, 9}, {{600, 525}, 0}, {{420, 455}, 0},
                          {{290, 500}, 7}, {{420, 455}, 0}};
constexpr double PIXELS_PER_SECOND = 40;

// Moves only by whole pixels, because every change makes the game draw a new frame.
void setWholeX(DisplayObject* object, double x) {
    object->setX(std::floor(x));
}

}  // namespace

CityLife::CityLife() {
    setTouchable(false);
    addCloud(120, 18, 0.9, 420);
    addCloud(700, 70, 0.6, 600);
    addRider();
}

void CityLife::addCloud(double startX, double y, double scale, double seconds) {
    const auto cloud = add(picture("cloud", "scene"), 0, y);
    cloud->setScale(scale);
    const double from = -cloud->width() * scale;
    DisplayObject* object = cloud.get();
    const auto drift = make<Tween>(object, seconds);
    drift->animate([from] { return from; }, [object](double x) { setWholeX(object, x); }, CITY_WIDTH)
        ->setRepeat(0);
    clock->add(drift.get());
    drift->advance(seconds * (startX - from) / (CITY_WIDTH - from));
}

void CityLife::addRider() {
    rider = add(frameClip("city/rider", "scene", 6));
    rider->setPivot(rider->width() / 2, rider->height());
    rider->place(STOPS[0].position.x, STOPS[0].position.y);
    rideToNextStop();
}

void CityLife::rideToNextStop() {
    const Stop& from = STOPS[stopIndex];
    stopIndex = (stopIndex + 1) % std::size(STOPS);
    const Point to = STOPS[stopIndex].position;
    // The picture looks to the right, so mirror it for the way to the left.
    rider->setScaleX(to.x < rider->x() ? -1 : 1);
    const auto movement =
        make<Tween>(rider.get(), distance({rider->x(), rider->y()}, to) / PIXELS_PER_SECOND);
    movement->animate(&DisplayObject::x, &DisplayObject::setX, to.x);
    movement->animate(&DisplayObject::y, &DisplayObject::setY, to.y);
    movement->setDelay(from.restSeconds)->onComplete(this, &CityLife::rideToNextStop);
    clock->add(movement.get());
}

}  // namespace game::scene
