#include "game/modules/scene/parts/CityLife.h"

#include "game/controls/Create.h"

namespace game::scene {

namespace {

constexpr double CITY_WIDTH = 1136;

// A place on the road where the rider turns or rests, and the seconds that he rests there.
struct Stop {
    Point place;
    double rest;
};
constexpr Stop WAY[] = {{{600, 525}, 2}, {{685, 425}, 0}, {{690, 370}, 6}, {{690, 415}, 0}, {{600, 525}, 1},
                        {{830, 598}, 9}, {{600, 525}, 0}, {{420, 455}, 0}, {{290, 500}, 7}, {{420, 455}, 0}};
constexpr double SPEED = 40;

// Moves only by whole pixels, because every change makes the game draw a new frame.
void writeX(DisplayObject* object, double x) {
    object->setX(std::floor(x));
}

}  // namespace

CityLife::CityLife() {
    setTouchable(false);
    addCloud(120, 18, 0.9, 420);
    addCloud(700, 70, 0.6, 600);
    addRider();
}

void CityLife::addCloud(double start, double y, double scale, double seconds) {
    const auto cloud = add(picture("cloud", "scene"), 0, y);
    cloud->setScale(scale);
    const double from = -cloud->width() * scale;
    DisplayObject* shown = cloud.get();
    const auto drift = make<Tween>(shown, seconds);
    drift->animate([from] { return from; }, [shown](double x) { writeX(shown, x); }, CITY_WIDTH)
        ->setRepeat(0);
    idle->add(drift.get());
    drift->advance(seconds * (start - from) / (CITY_WIDTH - from));
}

void CityLife::addRider() {
    rider = add(frameClip("loading/move", "sceneIcons", 6));
    rider->setPivot(rider->width() / 2, rider->height());
    rider->setScale(0.32);
    rider->place(WAY[0].place.x, WAY[0].place.y);
    ride();
}

void CityLife::ride() {
    const Stop& from = WAY[stop];
    stop = (stop + 1) % std::size(WAY);
    const Point to = WAY[stop].place;
    // The picture looks to the right, so mirror it for the way to the left.
    rider->setScaleX(to.x < rider->x() ? -rider->scaleY() : rider->scaleY());
    const auto way = make<Tween>(rider.get(), distance({rider->x(), rider->y()}, to) / SPEED);
    way->animate(&DisplayObject::x, &DisplayObject::setX, to.x);
    way->animate(&DisplayObject::y, &DisplayObject::setY, to.y);
    way->setDelay(from.rest)->onComplete(this, &CityLife::ride);
    idle->add(way.get());
}

}  // namespace game::scene
