/*
 * Draws the opening of a pack as a function of time. It has no clock of its own: the owner first
 * calls addFlight() for each card and then showAt() with the current time. Each call calculates
 * the positions and alphas of all lights afresh, so no step depends on the one before.
 */
#include "game/modules/shop/tearPackage/parts/PackOpening.h"

#include "engine/time/Tween.h"

namespace game::shop {

namespace {

/// Makes the pack as large as the frame of a card.
constexpr double PACK_SCALE = 1.078;
// With three cards, the flights start at 0.40, 0.48 and 0.56 seconds. The last one lands at 0.56 +
// 0.34 = 0.90, exactly when the cards begin to grow. A change to one of these times has to keep
// that in step with GROWTH_START_SECONDS.
constexpr double FIRST_FLIGHT_START_SECONDS = 0.40;
constexpr double FLIGHT_INTERVAL_SECONDS = 0.08;
constexpr double FLIGHT_SECONDS = 0.34;
constexpr int TRAIL_LIGHT_COUNT = 12;
/// The time between two neighbouring lights of a trail.
constexpr double TRAIL_LAG_SECONDS = 0.007;

}  // namespace

PackOpening::PackOpening(int pictureNumber, Point foot)
    : flightStart(foot + Point{0, TornPack::OPENING_Y * PACK_SCALE}) {
    setTouchable(false);
    pack = add(make<TornPack>(pictureNumber), foot.x, foot.y);
    pack->setScale(PACK_SCALE);
    lights = add(make<Lights>());
}

void PackOpening::addFlight(Point target, Colour colour) {
    // The start time comes from the number of flights added so far, so the order of the calls is
    // the order in which the lights fly.
    Flight flight{target,
                  FIRST_FLIGHT_START_SECONDS + FLIGHT_INTERVAL_SECONDS * static_cast<double>(flights.size()),
                  {},
                  lights->add(light("spark", {150, 150}, 0xFFFFFF)),
                  lights->add(light("glow", {340, 170}, colour), target.x, target.y),
                  lights->add(light("streak", {900, 260}, colour), target.x, target.y - 150)};
    flight.landingColumn->setRotation(90);
    for (int i = 0; i < TRAIL_LIGHT_COUNT; ++i) {
        // The trail gets smaller and fainter towards its end: the first light has size 170 and
        // alpha 0.7, the last (i = 11) about 45 and 0.2.
        const double size = 170 * (1 - 0.8 * i / TRAIL_LIGHT_COUNT);
        flight.trail.push_back(
            lights->add(light("glow", {size, size}, colour, 0.7 - 0.55 * i / TRAIL_LIGHT_COUNT)));
    }
    flights.push_back(std::move(flight));
}

void PackOpening::showAt(double time) {
    pack->showAt(time);
    for (const Flight& flight : flights) {
        showFlight(flight, time);
        showLanding(flight, time);
    }
}

// The path of the light is a curve: it first rises out of the pack, and then falls to the target.
Point PackOpening::positionOn(const Flight& flight, double progress) const {
    // Halfway, the light is 820 * 0.5 * 0.5 = 205 above the straight line; at both ends the extra
    // height is 0.
    return flightStart + (flight.target - flightStart) * progress - Point{0, 820 * progress * (1 - progress)};
}

void PackOpening::showFlight(const Flight& flight, double time) const {
    const auto fly = [&](Image& part, double lag) {
        const double progress =
            phaseProgress(time - lag, flight.startTime, flight.startTime + FLIGHT_SECONDS);
        const Point position = positionOn(flight, progress);
        part.place(position.x, position.y);
        // A light is hidden before it starts and once it has landed. The trail lags behind, so its
        // last lights vanish a little later than the flying light.
        part.setVisible(progress > 0 && progress < 1);
    };
    fly(*flight.flyingLight, 0);
    for (std::size_t i = 0; i < flight.trail.size(); ++i)
        fly(*flight.trail[i], TRAIL_LAG_SECONDS * static_cast<double>(i));
}

void PackOpening::showLanding(const Flight& flight, double time) {
    const double landingTime = flight.startTime + FLIGHT_SECONDS;
    // For the first card, the light rises from 0.72 to 0.80 seconds. It fades from 0.96 to 1.4,
    // while the card grows in its place.
    const double strength = phaseProgress(time, landingTime - 0.02, landingTime + 0.06) *
                            (1 - phaseProgress(time, GROWTH_START_SECONDS + 0.06, GROWTH_END_SECONDS));
    flight.landingGlow->setAlpha(strength);
    flight.landingColumn->setAlpha(strength);
    const double height = 900 * ease::out(phaseProgress(time, landingTime, landingTime + 0.25));
    resizeLight(*flight.landingColumn, {height, 260});
    // The column moves up as it grows, until it is 900 / 6 = 150 above the target.
    flight.landingColumn->setY(flight.target.y - height / 6);
}

}  // namespace game::shop
