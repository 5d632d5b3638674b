// A layer of small effects such as dust, sparks and lights. Each picture flies for a moment, fades and
// removes itself.
#pragma once

#include <random>

#include "engine/display/Container.h"
#include "game/utils/Basics.h"

namespace game {

class ParticleLayer : public Container {
public:
    ParticleLayer();

    /// Adds dust on the ground, up to `spread` pixels to the left and right. `wind` moves all of it sideways,
    /// in pixels per second.
    void addDust(Point at, int count, double spread, double size, double wind = 0);
    /// Adds sparks that fly to the right for a `side` of 1, to the left for -1 and upwards for 0.
    void addSparks(Point at, int side, int count, double speed);
    /// Adds the stones that a heavy hit throws up from the ground. Most of them fly to the right for a `side`
    /// of 1, and to the left for -1.
    void addStones(Point at, int side);
    /// Adds the light that a hit casts on the ground.
    void addGroundLight(Point at);
    /// Adds a ring that grows on the ground. `size` is its scale at the end.
    void addRing(Point at, double size);
    /// Returns whether this fighter's strike breaks the ground. It then belongs on the layer below the units.
    /// `fighter` is the `res` of a card or the `img_id` of a general.
    static bool breaksGround(const std::string& fighter);
    /// Adds the first, pale part of a strike, which looks like the fighter's weapon.
    void addStrikeStart(const std::string& fighter, Point at, int side, double size, double seconds);
    /// Adds the full strike.
    void addStrike(const std::string& fighter, Point at, int side, double size);
    /// Adds light that gathers in one point.
    void addGatheringLight(Point at, double seconds);
    /// Adds what the fighter shoots. It needs `seconds` for its flight. If it breaks the ground, it falls on
    /// the target from above.
    void addDart(const std::string& fighter, Point from, Point to, double seconds);
    /// Adds the short flash of a hit.
    void addStar(Point at, double size);
    /// Adds something that the wind carries, such as a petal, at a random point of the area. It falls with
    /// about this speed, in pixels per second. Sparks have a negative speed, because they rise.
    void addFloatingThing(std::string_view picture, const Rect& area, double fallSpeed);
    /// Adds the pale lights that rise from a dead unit.
    void addSouls(Point at);

private:
    struct Particle {
        Point position;
        /// The seconds from the start until the picture is removed.
        double life = 0.3;
        /// The speed at the start, in pixels per second.
        Point velocity = {};
        /// The speed at the end, as a share of the speed at the start.
        double endSpeedShare = 1;
        double gravity = 0;
        double size = 1, endSize = 1;
        double angle = 0, endAngle = 0;
        /// -1 mirrors the picture.
        int side = 1;
        double alpha = 1;
        /// The share of `life` after which the picture begins to fade.
        double opaqueShare = 0;
        double age = 0;
        Ref<DisplayObject> picture = nullptr;
    };
    enum class Blend { Cover, Add };

    void emit(std::string_view picture, Blend blend, Particle particle);
    void advance(double seconds);
    static void show(const Particle& particle);
    double randomBetween(double from, double to);

    std::vector<Particle> particles;
    /// The layer has its own generator, because effects must not change the random numbers of the game.
    std::minstd_rand randomGenerator;
};

}  // namespace game
