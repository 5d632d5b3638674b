// All that moves in front of the cards while a pack is opened: the pack, and for each card a light in the colour
// of its quality that flies to its place. The player knows what is coming a moment before he sees it.
#pragma once

#include "game/modules/shop/parts/TornPack.h"

namespace game::shop {

class PackOpening : public Container {
public:
    /// Seconds after the cards have come from the server.
    static constexpr double CARDS_RISE = 0.9;
    static constexpr double CARDS_STAND = 1.4;

    PackOpening(int face, Point foot);

    void addFlight(Point target, Colour colour);
    void show(double time);

private:
    struct Flight {
        Point target;
        double start;
        /// The head first.
        std::vector<Ref<Image>> trail;
        Ref<Image> core, pool, pillar;
    };

    Point along(const Flight& flight, double share) const;
    void showComet(const Flight& flight, double time) const;
    static void showLanding(const Flight& flight, double time);

    Ref<TornPack> pack;
    Ref<Container> lights;
    Point mouth;
    std::vector<Flight> flights;
};

}  // namespace game::shop
