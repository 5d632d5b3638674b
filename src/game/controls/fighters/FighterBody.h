// What gives a fighter weight. The board moves its place in straight lines; the body leans, squashes and hops
// about the feet, and neither touches what the other moves.
#pragma once

#include <optional>

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/base/Basics.h"

namespace game {

class FighterBody : public Container {
public:
    /// How far below the fighter's place its feet stand.
    static constexpr double FEET = 37;

    enum class Motion { Rest, Arrive, Hop, Leap, Settle, Strike, Shoot, Struck, Thrown, Fall };

    /// How it is held at one moment: pixels, degrees forward, squash and stretch.
    struct Pose {
        double forward = 0, up = 0, lean = 0, wide = 1, tall = 1;
    };

    /// The figure keeps the coordinates that it has around the fighter's place.
    explicit FighterBody(Ref<Image> figure);

    /// Replaces the motion that runs. Who has fallen moves no more.
    void play(Motion motion, double rate = 1, double from = 0);
    /// A hop goes by the way and not by the time, so that it is right at every speed.
    void hop(double way);
    void advance(double seconds);
    /// Stands still for a moment, then goes on.
    void hold(double seconds) { held = seconds; }
    /// White for two frames.
    void flash();

    Motion motion() const { return running; }
    /// The last step of the motion crossed this time of its table.
    bool hasJustPassed(double moment) const { return before < moment && moment <= time + 1e-9; }
    const Pose& pose() const { return shown; }

    /// A strike at another row: how far down (or up) the lunge goes for each pixel forward. Until the next motion.
    void setSlope(double downward) { slope = downward; }
    void setFacing(int dir);
    /// Rows nearer to the player are larger.
    void setDepth(double scale);
    /// After-images behind the figure.
    void setTrail(bool isShown);
    /// Lays the figure in this colour over its tint, which alone would turn a yellow or brown one black.
    void setSheen(std::optional<Colour> colour);

private:
    void show(const Pose& pose);
    void followFigure();
    double roll() const;
    double figureHeight() const;

    Ref<Image> figure, sheen;
    Ref<Container> trail;
    Motion running = Motion::Rest;
    Pose shown;
    double rate = 1;
    double before = 0;
    double time = 0;
    double held = 0;
    double depth = 1;
    double slope = 0;
    int facing = 1;
    int whiteFrames = 0;
};

}  // namespace game
