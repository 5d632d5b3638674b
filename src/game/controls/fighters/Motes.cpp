/*
 * Draws the short-lived particles of hits, spells and dust. The effect functions only choose
 * random start values and pass them to emit(), which creates a picture and stores the record. In
 * each frame, advance() ages the records and removes the expired ones. show() calculates a picture
 * afresh from its start values and age, so no rounding errors or frame rate effects add up.
 */
#include "game/controls/fighters/Motes.h"

#include <cmath>
#include <numbers>

#include "engine/display/Additive.h"
#include "engine/time/Tween.h"
#include "game/controls/fighters/Clips.h"
#include "game/controls/fighters/EveryFrame.h"

namespace game {

namespace {

// This is enough for a spell on a full board. Nobody would notice more.
constexpr std::size_t MOST_MOTES = 240;
constexpr double DEGREE = std::numbers::pi / 180;

}  // namespace

Motes::Motes() {
    setTouchable(false);
    // The calls are tied to this object and end when it is disposed, so the returned handle need
    // not be kept.
    everyFrame(this, &Motes::advance);
}

double Motes::between(double from, double to) {
    return std::uniform_real_distribution(from, to)(dice);
}

void Motes::dust(Point at, int count, double spread, double size, double wind) {
    for (int i = 0; i < count; ++i) {
        // Spreads the puffs evenly from -1 to 1: five of them get -1, -0.5, 0, 0.5 and 1. A single
        // puff stays in the middle, which also avoids a division by 0. Outer puffs are smaller,
        // down to 65 percent at the ends, and drift outwards faster.
        const double across = count > 1 ? 2.0 * i / (count - 1) - 1 : 0;
        const double own = size * between(0.75, 1.1) * (1 - 0.35 * std::abs(across));
        emit("dust", Blend::Cover,
             {.at = at + Point{across * spread, between(-4, 1) - 6 * own},
              .life = between(0.3, 0.42),
              .velocity = {wind + across * spread * 3, between(-26, -10)},
              .speedAtEnd = 0.1,
              .size = own * 0.7,
              .sizeAtEnd = own * 1.25,
              .alpha = 0.85,
              .bright = 0.2});
    }
}

void Motes::sparks(Point at, int side, int count, double speed) {
    // The angles are in degrees with y pointing down, so -90 is straight up. -14 points right and
    // slightly up, and 194 is its mirror image on the left.
    const double middle = side == 0 ? -90 : side > 0 ? -14 : 194;
    for (int i = 0; i < count; ++i) {
        // Each spark gets a random angle within its own slice of a fan of 150 degrees, so there
        // are no large gaps. With five sparks and side 0, the first flies between -165 and -135.
        const double angle = middle + 150 * ((i + between(0, 1)) / count - 0.5), size = between(0.55, 1.1);
        const Point way{std::cos(angle * DEGREE), std::sin(angle * DEGREE)};
        emit("spark", Blend::Add,
             {.at = at + way * between(26, 52),
              .life = between(0.2, 0.34),
              .velocity = way * (speed * between(0.55, 1.1)),
              .speedAtEnd = 0.15,
              .gravity = 380,
              .size = size,
              .sizeAtEnd = size * 0.45,
              .angle = angle,
              .angleAtEnd = angle,
              .bright = 0.55});
    }
}

void Motes::stones(Point at, int side) {
    for (int i = 0; i < 6; ++i) {
        // With side 1, this runs from -1.5 to 3.5: two stones fly back and four forwards. The
        // outer ones also fly faster and turn more.
        const double size = between(0.6, 1.1), across = side * (i - 1.5);
        emit("stone", Blend::Cover,
             {.at = at + Point{across * 12, 0},
              .life = between(0.42, 0.52),
              .velocity = {across * between(50, 80), between(-520, -380)},
              .gravity = 1900,
              .size = size,
              .sizeAtEnd = size,
              .angleAtEnd = across * 140,
              .bright = 0.8});
    }
}

void Motes::groundLight(Point at) {
    emit("ground-light", Blend::Add, {.at = at, .life = 0.34, .size = 2, .sizeAtEnd = 2.1, .bright = 0.15});
}

void Motes::ring(Point at, double size) {
    emit("ring", Blend::Add, {.at = at, .life = 0.32, .size = size * 0.55, .sizeAtEnd = size, .bright = 0.2});
}

void Motes::smear(Point at, int side, double size, double seconds) {
    emit("slash", Blend::Add,
         {.at = at,
          .life = seconds,
          .size = 0.72 * size,
          .sizeAtEnd = 0.8 * size,
          .angle = -62,
          .angleAtEnd = -22,
          .side = side,
          .alpha = 0.55,
          .bright = 0.9});
}

void Motes::slash(Point at, int side, double size) {
    emit("slash", Blend::Cover,
         {.at = at,
          .life = 0.17,
          .size = 0.84 * size,
          .sizeAtEnd = 0.92 * size,
          .angleAtEnd = 10,
          .side = side,
          .bright = 0.3});
}

void Motes::gather(Point at, double seconds) {
    emit("gleam", Blend::Add, {.at = at, .life = seconds, .size = 0.1, .sizeAtEnd = 1.1, .bright = 0.95});
    for (int i = 0; i < 7; ++i) {
        // A spark uses only the first 80 percent of its seventh of the circle, so two neighbours
        // cannot coincide.
        const double angle = (i + between(0, 0.8)) * 360 / 7;
        const Point way = Point{std::cos(angle * DEGREE), std::sin(angle * DEGREE)} * between(34, 50);
        // The sparks start away from the centre and fly towards it. Their speed is divided by
        // their life, so they come equally near for any `seconds` above 0.
        emit("spark", Blend::Add,
             {.at = at - way,
              .life = seconds,
              .velocity = way * (0.8 / seconds),
              .size = 0.3,
              .sizeAtEnd = 0.5,
              .angle = angle,
              .angleAtEnd = angle,
              .alpha = 0.8,
              .bright = 0.8});
    }
}

void Motes::dart(Point from, Point to, double seconds) {
    const Point way = to - from;
    const double angle = std::atan2(way.y, way.x) / DEGREE;
    // At constant speed, this velocity covers the whole way in the dart's life: 300 pixels in 0.5
    // seconds need 600 per second. `seconds` must be above 0.
    emit("dart", Blend::Cover,
         {.at = from,
          .life = seconds,
          .velocity = way * (1 / seconds),
          .size = 0.6,
          .angle = angle,
          .angleAtEnd = angle,
          .bright = 0.95});
}

void Motes::star(Point at, double size) {
    emit("shouji/hit_01", Blend::Cover,
         {.at = at, .life = 0.1, .size = size, .sizeAtEnd = size * 0.7, .bright = 0.5});
}

void Motes::ember(const Rect& area) {
    emit("gleam", Blend::Add,
         {.at = {between(area.x, area.right()), between(area.y, area.bottom())},
          .life = between(2.5, 4),
          .velocity = {between(4, 22), between(-26, -10)},
          .size = 0.02,
          .sizeAtEnd = between(0.2, 0.36),
          .alpha = 0.8,
          .bright = 0.5});
}

void Motes::souls(Point at) {
    for (int i = 0; i < 11; ++i) {
        const double size = between(0.45, 1);
        emit("soul", Blend::Add,
             {.at = at + Point{between(-34, 34), between(-30, 0)},
              .life = between(0.4, 0.7),
              .velocity = {between(-14, 14), between(-170, -60)},
              .size = size,
              .sizeAtEnd = size * 0.5,
              .bright = 0.5});
    }
}

void Motes::emit(std::string_view picture, Blend blend, Mote mote) {
    const Ref<Texture> texture = optionalTexture("battleEffect", picture);
    // At the limit, new motes are dropped and not queued, so the ones already flying finish
    // undisturbed.
    if (!texture || motes.size() >= MOST_MOTES)
        return;
    mote.picture =
        add(blend == Blend::Add ? Ref<Image>(make<Additive<Image>>(texture)) : make<Image>(texture));
    // The pivot is in the middle, so that a mote grows and turns around its own position.
    mote.picture->setPivot(texture->width() / 2, texture->height() / 2);
    // Without this, the picture would keep its default place and size until the next advance().
    show(mote);
    motes.push_back(std::move(mote));
}

void Motes::advance(double seconds) {
    for (Mote& mote : motes) {
        mote.age += seconds;
        if (mote.age < mote.life)
            show(mote);
        else
            mote.picture->dispose();
    }
    // Disposed pictures mark the expired records. They are erased only after the loop, because
    // erasing inside it would invalidate its iterator.
    std::erase_if(motes, [](const Mote& mote) { return mote.picture->isDisposed(); });
}

void Motes::show(const Mote& mote) {
    const double share = mote.age / mote.life;
    // The speed falls or rises evenly to its end value, and this is the time that would give the
    // same distance at the starting speed. With a life of 0.4, an age of 0.2 and an end speed of
    // 0.1, it is 0.155 seconds. Gravity below uses the real age and is not slowed.
    const double way = mote.age * (1 - (1 - mote.speedAtEnd) * share / 2);
    // The size changes quickly at first and slowly later: after half the life, three quarters of
    // the change are done.
    const double size = std::lerp(mote.size, mote.sizeAtEnd, 1 - (1 - share) * (1 - share));
    DisplayObject& picture = *mote.picture;
    picture.place(mote.at.x + mote.velocity.x * way,
                  mote.at.y + mote.velocity.y * way + mote.gravity * mote.age * mote.age / 2);
    // The side mirrors both the picture and its rotation. It must be 1 or -1, because 0 would
    // leave no width.
    picture.setScaleX(size * mote.side);
    picture.setScaleY(size);
    picture.setRotation(std::lerp(mote.angle, mote.angleAtEnd, share) * mote.side);
    // Full alpha lasts for the share of life given by `bright`, then fades evenly to 0. With 0.8,
    // half the alpha is left at 90 percent of the life. `bright` must stay below 1, or this would
    // divide by 0.
    picture.setAlpha(mote.alpha * std::min(1.0, (1 - share) / (1 - mote.bright)));
}

}  // namespace game
