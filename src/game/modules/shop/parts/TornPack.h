// A pack that is torn open: it stretches, rips from left to right, lets its light out and fades.
#pragma once

#include "game/modules/shop/parts/CardLight.h"

namespace game::shop {

/// Stands on the middle of its lower edge. It has no clock: its owner says which moment it shows.
class TornPack : public Container {
public:
    static constexpr double WIDTH = 230;
    static constexpr double HEIGHT = 320;
    /// Where it is open, above its foot.
    static constexpr double MOUTH = -278;
    /// When nothing is left of it.
    static constexpr double SECONDS = 0.88;

    /// `face` numbers its picture.
    explicit TornPack(int face);

    void show(double time);

private:
    void showPaper(double time);
    void showRip(double time);
    void showOutburst(double time);

    Ref<Container> paper;
    Ref<Image> whole, rest, strip, rip, head, glow, spark, ring;
    Ref<Container> ripped;
};

}  // namespace game::shop
