/*
 * Throws short-lived pictures onto a layer and moves them by formula until they end. The add
 * functions describe a Particle and hand it to emit(), which finds the picture and stores the
 * record. From then on advance() ages the records, and show() works out place, size, angle and
 * alpha from the age alone. Strikes and darts first ask strikeOf() which picture and motion belong
 * to the fighter. Angles are in degrees, and y grows downwards.
 */
#include "game/controls/fighters/ParticleLayer.h"

#include <cmath>
#include <numbers>

#include "engine/display/Additive.h"
#include "engine/time/Tween.h"
#include "game/controls/fighters/EveryFrame.h"
#include "game/controls/fighters/OptionalTextures.h"

namespace game {

namespace {

// This is enough for a spell on a full board. Players would not notice more particles.
constexpr std::size_t MAX_PARTICLES = 240;
constexpr double DEGREE = std::numbers::pi / 180;

/// How the pictures in one folder of the atlas move. A strike begins and hits at these distances from the
/// weapon, and turns from the first angle to the second. Then it turns to the third one and fades.
struct StrikeMotion {
    const char* folder;
    Point start, hit;
    double startAngle, hitAngle, endAngle;
    double fadeSeconds = 0.12;
    bool breaksGround = false;
};
// strikeOf() searches the rows in this order, and the first one is also its fallback. A cut, for
// example, swings from -62 to 0 degrees while it moves 8 pixels forward, then turns on to 10 as it
// fades.
constexpr StrikeMotion STRIKE_MOTIONS[]{{"cut/", {0, 0}, {8, 0}, -62, 0, 10},
                                        {"thrust/", {-10, 26}, {46, 26}, 0, 0, 0},
                                        {"gust/", {0, 6}, {34, 6}, -200, 0, 240, 0.2},
                                        {"crush/", {26, -30}, {26, 4}, 90, 90, 90, 0.2, true}};

// Returns the picture of a fighter's strike, and how it moves.
std::pair<std::string, const StrikeMotion&> strikeOf(const std::string& fighter) {
    for (const StrikeMotion& motion : STRIKE_MOTIONS)
        if (std::string picture = motion.folder + fighter; optionalTexture("battleEffect", picture))
            return {std::move(picture), motion};
    // No folder has a picture for this fighter, or the atlas is not loaded. The motion refers to
    // the constant table, so it stays valid after the return.
    return {"cut/0", STRIKE_MOTIONS[0]};
}

}  // namespace

ParticleLayer::ParticleLayer() {
    setTouchable(false);
    everyFrame(this, &ParticleLayer::advance);
}

double ParticleLayer::randomBetween(double from, double to) {
    return std::uniform_real_distribution(from, to)(randomGenerator);
}

void ParticleLayer::addDust(Point at, int count, double spread, double size, double wind) {
    for (int i = 0; i < count; ++i) {
        // Runs evenly from the left edge to the right: five puffs get -1, -0.5, 0, 0.5 and 1. A
        // single puff stands in the middle, which also avoids a division by zero.
        const double across = count > 1 ? 2.0 * i / (count - 1) - 1 : 0;
        const double puffSize = size * randomBetween(0.75, 1.1) * (1 - 0.35 * std::abs(across));
        emit("dust", Blend::Cover,
             {.position = at + Point{across * spread, randomBetween(-4, 1) - 6 * puffSize},
              .life = randomBetween(0.3, 0.42),
              .velocity = {wind + across * spread * 3, randomBetween(-26, -10)},
              .endSpeedShare = 0.1,
              .size = puffSize * 0.7,
              .endSize = puffSize * 1.25,
              .alpha = 0.85,
              .opaqueShare = 0.2});
    }
}

void ParticleLayer::addSparks(Point at, int side, int count, double speed) {
    // The sides aim 14 degrees above the horizontal: -14 to the right, 194 to the left.
    const double middle = side == 0 ? -90 : side > 0 ? -14 : 194;
    for (int i = 0; i < count; ++i) {
        // Cuts a fan of 150 degrees into equal slices with one spark in each, so that chance
        // cannot leave a whole side empty. The first of three sparks lies 75 to 25 degrees before
        // the middle.
        const double angle = middle + 150 * ((i + randomBetween(0, 1)) / count - 0.5),
                     size = randomBetween(0.55, 1.1);
        const Point direction{std::cos(angle * DEGREE), std::sin(angle * DEGREE)};
        emit("spark", Blend::Add,
             {.position = at + direction * randomBetween(26, 52),
              .life = randomBetween(0.2, 0.34),
              .velocity = direction * (speed * randomBetween(0.55, 1.1)),
              .endSpeedShare = 0.15,
              .gravity = 380,
              .size = size,
              .endSize = size * 0.45,
              .angle = angle,
              .endAngle = angle,
              .opaqueShare = 0.55});
    }
}

void ParticleLayer::addStones(Point at, int side) {
    for (int i = 0; i < 6; ++i) {
        // For a side of 1 this gives -1.5, -0.5, 0.5, 1.5, 2.5 and 3.5, so four of the six stones
        // fly to that side.
        const double size = randomBetween(0.6, 1.1), across = side * (i - 1.5);
        emit("stone", Blend::Cover,
             {.position = at + Point{across * 12, 0},
              .life = randomBetween(0.42, 0.52),
              .velocity = {across * randomBetween(50, 80), randomBetween(-520, -380)},
              .gravity = 1900,
              .size = size,
              .endSize = size,
              .endAngle = across * 140,
              .opaqueShare = 0.8});
    }
}

void ParticleLayer::addGroundLight(Point at) {
    emit("ground-light", Blend::Add,
         {.position = at, .life = 0.34, .size = 2, .endSize = 2.1, .opaqueShare = 0.15});
}

void ParticleLayer::addRing(Point at, double size) {
    emit("ring", Blend::Add,
         {.position = at, .life = 0.32, .size = size * 0.55, .endSize = size, .opaqueShare = 0.2});
}

bool ParticleLayer::breaksGround(const std::string& fighter) {
    return strikeOf(fighter).second.breaksGround;
}

// Covers the whole way from `start` to `hit` in `seconds`, which must not be 0 because the speed
// is divided by it. The turn stops at 65 %, for a cut at about -22 degrees, and addStrike() then
// begins at the hit angle.
void ParticleLayer::addStrikeStart(const std::string& fighter, Point at, int side, double size,
                                   double seconds) {
    const auto& [picture, motion] = strikeOf(fighter);
    const Point way = motion.hit - motion.start;
    emit(picture, Blend::Add,
         {.position = at + Point{motion.start.x * side, motion.start.y},
          .life = seconds,
          .velocity = Point{way.x * side, way.y} * (1 / seconds),
          .size = 0.86 * size,
          .endSize = 0.95 * size,
          .angle = motion.startAngle,
          .endAngle = std::lerp(motion.startAngle, motion.hitAngle, 0.65),
          .side = side,
          .alpha = 0.55,
          .opaqueShare = 0.9});
}

void ParticleLayer::addStrike(const std::string& fighter, Point at, int side, double size) {
    const auto& [picture, motion] = strikeOf(fighter);
    emit(picture, Blend::Cover,
         {.position = at + Point{motion.hit.x * side, motion.hit.y},
          .life = motion.fadeSeconds,
          .size = size,
          .endSize = 1.1 * size,
          .angle = motion.hitAngle,
          .endAngle = motion.endAngle,
          .side = side,
          .opaqueShare = 0.3});
}

void ParticleLayer::addGatheringLight(Point at, double seconds) {
    emit("gleam", Blend::Add,
         {.position = at, .life = seconds, .size = 0.1, .endSize = 1.1, .opaqueShare = 0.95});
    for (int i = 0; i < 7; ++i) {
        const double angle = (i + randomBetween(0, 0.8)) * 360 / 7;
        // The way from the spark's start to the centre. The spark flies only 80 % of it, so one
        // that starts 40 pixels away ends 8 pixels short.
        const Point path = Point{std::cos(angle * DEGREE), std::sin(angle * DEGREE)} * randomBetween(34, 50);
        emit("spark", Blend::Add,
             {.position = at - path,
              .life = seconds,
              .velocity = path * (0.8 / seconds),
              .size = 0.3,
              .endSize = 0.5,
              .angle = angle,
              .endAngle = angle,
              .alpha = 0.8,
              .opaqueShare = 0.8});
    }
}

void ParticleLayer::addDart(const std::string& fighter, Point from, Point to, double seconds) {
    const auto& [picture, motion] = strikeOf(fighter);
    if (motion.breaksGround)
        from = to - Point{0, 60};
    const Point path = to - from;
    // The angle already points the picture along its path, so `side` stays 1. The last turn of the
    // strike is added to it: 10 degrees for a cut, 240 for a gust, none for the others.
    const double angle = std::atan2(path.y, path.x) / DEGREE;
    emit(picture, Blend::Cover,
         {.position = from,
          .life = seconds,
          .velocity = path * (1 / seconds),
          .size = 0.55,
          .endSize = 1.2,
          .angle = angle,
          .endAngle = angle + motion.endAngle - motion.hitAngle,
          .opaqueShare = 0.95});
}

void ParticleLayer::addStar(Point at, double size) {
    emit("shouji/hit_01", Blend::Cover,
         {.position = at, .life = 0.1, .size = size, .endSize = size * 0.7, .opaqueShare = 0.5});
}

void ParticleLayer::addFloatingThing(std::string_view picture, const Rect& area, double fallSpeed) {
    emit(picture, Blend::Cover,
         {.position = {randomBetween(area.x, area.right()), randomBetween(area.y, area.bottom())},
          .life = randomBetween(2.5, 4),
          .velocity = {randomBetween(10, 45), fallSpeed * randomBetween(0.6, 1.4)},
          .size = 0.02,
          .endSize = randomBetween(0.4, 0.7),
          .endAngle = randomBetween(-180, 180),
          .alpha = 0.8,
          .opaqueShare = 0.5});
}

void ParticleLayer::addSouls(Point at) {
    for (int i = 0; i < 11; ++i) {
        const double size = randomBetween(0.45, 1);
        emit("soul", Blend::Add,
             {.position = at + Point{randomBetween(-34, 34), randomBetween(-30, 0)},
              .life = randomBetween(0.4, 0.7),
              .velocity = {randomBetween(-14, 14), randomBetween(-170, -60)},
              .size = size,
              .endSize = size * 0.5,
              .opaqueShare = 0.5});
    }
}

// Drops the particle silently if its picture is missing or the layer is full. Running particles
// are not cut short for a new one.
void ParticleLayer::emit(std::string_view picture, Blend blend, Particle particle) {
    const Ref<Texture> texture = optionalTexture("battleEffect", picture);
    if (!texture || particles.size() >= MAX_PARTICLES)
        return;
    particle.picture =
        add(blend == Blend::Add ? Ref<Image>(make<Additive<Image>>(texture)) : make<Image>(texture));
    // With the pivot in the middle, show() places the centre, and the picture turns and grows
    // around it.
    particle.picture->setPivot(texture->width() / 2, texture->height() / 2);
    show(particle);
    particles.push_back(std::move(particle));
}

void ParticleLayer::advance(double seconds) {
    for (Particle& particle : particles) {
        particle.age += seconds;
        if (particle.age < particle.life)
            show(particle);
        else
            particle.picture->dispose();
    }
    // Erasing waits until the loop is over, because it moves the elements that the loop runs
    // through.
    std::erase_if(particles, [](const Particle& particle) { return particle.picture->isDisposed(); });
}

void ParticleLayer::show(const Particle& particle) {
    const double share = particle.age / particle.life;
    // The speed falls evenly to its end share, so the distance is the start speed times this
    // shortened time. Dust with a share of 0.1 and a life of 0.4 ends at 0.4 * (1 - 0.9 / 2) =
    // 0.22 seconds. Gravity uses the real age.
    const double secondsAtStartSpeed = particle.age * (1 - (1 - particle.endSpeedShare) * share / 2);
    const double size = std::lerp(particle.size, particle.endSize, 1 - (1 - share) * (1 - share));
    DisplayObject& picture = *particle.picture;
    picture.place(particle.position.x + particle.velocity.x * secondsAtStartSpeed,
                  particle.position.y + particle.velocity.y * secondsAtStartSpeed +
                      particle.gravity * particle.age * particle.age / 2);
    picture.setScaleX(size * particle.side);
    picture.setScaleY(size);
    // A mirrored picture has to turn the other way, too.
    picture.setRotation(std::lerp(particle.angle, particle.endAngle, share) * particle.side);
    // With an `opaqueShare` of 0.2, alpha stays full for 20 % of the life and is down to half at
    // 60 %. The share must stay below 1, or this divides by zero.
    picture.setAlpha(particle.alpha * std::min(1.0, (1 - share) / (1 - particle.opaqueShare)));
}

}  // namespace game
