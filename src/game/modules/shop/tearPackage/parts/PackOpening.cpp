#include "game/modules/shop/tearPackage/parts/PackOpening.h"

#include "engine/time/Tween.h"

namespace game::shop {

namespace {

/// Makes the pack as large as the frame of a card.
constexpr double PACK_SCALE = 1.078;
constexpr double FIRST_FLIGHT = 0.40;
constexpr double FLIGHTS_APART = 0.08;
constexpr double FLIGHT_SECONDS = 0.34;
constexpr int TRAIL = 12;
/// The time between two neighbouring lights of a trail.
constexpr double TRAIL_LAG = 0.007;

}  // namespace

PackOpening::PackOpening(int face, Point foot) : mouth(foot + Point{0, TornPack::MOUTH * PACK_SCALE}) {
    setTouchable(false);
    pack = add(make<TornPack>(face), foot.x, foot.y);
    pack->setScale(PACK_SCALE);
    lights = add(make<Lights>());
}

void PackOpening::addFlight(Point target, Colour colour) {
    Flight flight{target,
                  FIRST_FLIGHT + FLIGHTS_APART * static_cast<double>(flights.size()),
                  {},
                  lights->add(light("spark", {150, 150}, 0xFFFFFF)),
                  lights->add(light("glow", {340, 170}, colour), target.x, target.y),
                  lights->add(light("streak", {900, 260}, colour), target.x, target.y - 150)};
    flight.pillar->setRotation(90);
    for (int i = 0; i < TRAIL; ++i) {
        const double size = 170 * (1 - 0.8 * i / TRAIL);
        flight.trail.push_back(lights->add(light("glow", {size, size}, colour, 0.7 - 0.55 * i / TRAIL)));
    }
    flights.push_back(std::move(flight));
}

void PackOpening::show(double time) {
    pack->show(time);
    for (const Flight& flight : flights) {
        showComet(flight, time);
        showLanding(flight, time);
    }
}

// The way is a curve: it first rises out of the pack, and then falls to the target.
Point PackOpening::along(const Flight& flight, double share) const {
    return mouth + (flight.target - mouth) * share - Point{0, 820 * share * (1 - share)};
}

void PackOpening::showComet(const Flight& flight, double time) const {
    const auto fly = [&](Image& part, double lag) {
        const double share = phase(time - lag, flight.start, flight.start + FLIGHT_SECONDS);
        const Point place = along(flight, share);
        part.place(place.x, place.y);
        part.setVisible(share > 0 && share < 1);
    };
    fly(*flight.core, 0);
    for (std::size_t i = 0; i < flight.trail.size(); ++i)
        fly(*flight.trail[i], TRAIL_LAG * static_cast<double>(i));
}

void PackOpening::showLanding(const Flight& flight, double time) {
    const double landed = flight.start + FLIGHT_SECONDS;
    const double strength =
        phase(time, landed - 0.02, landed + 0.06) * (1 - phase(time, CARDS_RISE + 0.06, CARDS_STAND));
    flight.pool->setAlpha(strength);
    flight.pillar->setAlpha(strength);
    const double height = 900 * ease::out(phase(time, landed, landed + 0.25));
    stretch(*flight.pillar, {height, 260});
    flight.pillar->setY(flight.target.y - height / 6);
}

}  // namespace game::shop
