// The animation in front of the cards while a pack is opened. The pack is torn open, and a light for each
// card flies out of it to the position of the card. The light has the colour of the card's quality, so the
// player knows the quality a moment before he sees the card.
#pragma once

#include "game/modules/shop/parts/TornPack.h"

namespace game::shop {

class PackOpening : public Container {
public:
    /// The time from the start of the animation until the cards begin to grow.
    static constexpr double GROWTH_START_SECONDS = 0.9;
    /// The time from the start of the animation until the cards have their full size.
    static constexpr double GROWTH_END_SECONDS = 1.4;

    /// `foot` is the middle of the pack's lower edge.
    PackOpening(int pictureNumber, Point foot);

    /// Adds a light that flies from the pack to `target`.
    void addFlight(Point target, Colour colour);
    /// Shows the animation as it looks after this time, in seconds.
    void showAt(double time);

private:
    struct Flight {
        Point target;
        double startTime;
        /// The lights that follow `flyingLight`. The first is the nearest.
        std::vector<Ref<Image>> trail;
        Ref<Image> flyingLight;
        /// The lights that appear where `flyingLight` lands.
        Ref<Image> landingGlow, landingColumn;
    };

    Point positionOn(const Flight& flight, double progress) const;
    void showFlight(const Flight& flight, double time) const;
    static void showLanding(const Flight& flight, double time);

    Ref<TornPack> pack;
    Ref<Container> lights;
    /// The point where the lights come out of the pack.
    Point flightStart;
    std::vector<Flight> flights;
};

}  // namespace game::shop
