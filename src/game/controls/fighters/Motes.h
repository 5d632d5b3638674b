// Dust, sparks and lights: small pictures that are thrown, fly for a moment and fade. Nobody waits for them.
#pragma once

#include <random>

#include "engine/display/Container.h"
#include "game/base/Basics.h"

namespace game {

class Motes : public Container {
public:
    Motes();

    /// Puffs on the ground that drift sideways with `wind` pixels a second.
    void dust(Point at, int count, double spread, double size, double wind = 0);
    /// A fan of streaks towards a side; with a side of 0, upwards.
    void sparks(Point at, int side, int count, double speed);
    /// Bits of the ground that a heavy blow throws up, most of them towards a side.
    void stones(Point at, int side);
    /// The warm ellipse that a contact throws on the ground.
    void groundLight(Point at);
    /// A ring that runs outwards on the ground.
    void ring(Point at, double size);
    /// The trail of a blade: first its faint beginning, then all of it.
    void smear(Point at, int side, double size, double seconds);
    void slash(Point at, int side, double size);
    /// Light that draws together in one point.
    void gather(Point at, double seconds);
    /// A small shot that is there after so many seconds.
    void dart(Point from, Point to, double seconds);
    void star(Point at, double size);
    /// A speck of light that drifts up from somewhere in the area.
    void ember(const Rect& area);
    /// Pale lights that rise from the fallen.
    void souls(Point at);

private:
    struct Mote {
        Point at;
        double life = 0.3;
        /// Pixels a second at first, and the share of that which is left at the end.
        Point velocity = {};
        double speedAtEnd = 1;
        double gravity = 0;
        double size = 1, sizeAtEnd = 1;
        double angle = 0, angleAtEnd = 0;
        int side = 1;
        double alpha = 1;
        /// The share of its life for which it keeps its alpha.
        double bright = 0;
        double age = 0;
        Ref<DisplayObject> picture = nullptr;
    };
    enum class Blend { Cover, Add };

    void emit(std::string_view picture, Blend blend, Mote mote);
    void advance(double seconds);
    static void show(const Mote& mote);
    double between(double from, double to);

    std::vector<Mote> motes;
    /// Its own, so that what is only shown takes nothing from the chance of the game.
    std::minstd_rand dice;
};

}  // namespace game
