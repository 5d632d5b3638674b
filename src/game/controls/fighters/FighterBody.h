// Animates the picture of a unit: the body leans, stretches, squashes and hops around its feet. The body
// never changes the position of the unit; Animation moves the unit across the board.
#pragma once

#include <optional>

#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "game/utils/Basics.h"

namespace game {

class FighterBody : public Container {
public:
    /// The distance from the unit's position down to its feet, in pixels.
    static constexpr double FEET = 37;

    /// `Hop` is a walk and `Leap` a flight; `Settle` ends both. `Strike` is an attack from near, `Shoot` one
    /// from afar. `Struck` and `Thrown` are the reactions to a hit.
    enum class Motion { Rest, Arrive, Hop, Leap, Settle, Strike, Shoot, Struck, Thrown, Fall };

    /// The pose of the body at one moment: pixels forward and up, degrees of the lean forward, and the scales
    /// of its width and height.
    struct Pose {
        double forward = 0, up = 0, lean = 0, wide = 1, tall = 1;
    };

    /// `figure` keeps its position in relation to the unit.
    explicit FighterBody(Ref<Image> figure);

    /// Replaces the current motion. The new motion begins at `startTime` of its key frames. Does nothing
    /// after a `Fall`.
    void play(Motion motion, double rate = 1, double startTime = 0);
    /// Shows the pose of a walking unit after this number of pixels. The pose depends on the distance and not
    /// on the time, so that it fits every speed.
    void showHop(double distance);
    void advance(double seconds);
    /// Pauses the motion for this number of seconds.
    void pause(double seconds) { pauseSecondsLeft = seconds; }
    /// Turns the figure white for two frames.
    void flash();

    Motion motion() const { return motion_; }
    /// Returns whether the motion passed this time of its key frames in the last frame.
    bool hasJustPassed(double moment) const { return lastTime < moment && moment <= time + 1e-9; }
    const Pose& pose() const { return pose_; }

    /// Tilts a strike towards another row: for each pixel forward, the body moves this number of pixels down.
    /// The next motion resets it.
    void setStrikeSlope(double downward) { strikeSlope = downward; }
    void setFacing(int dir);
    /// Sets the scale of the figure. Figures in the front rows of the board are larger.
    void setFigureScale(double scale);
    /// Shows or hides a row of pale copies that follow the figure.
    void setTrail(bool isShown);
    /// Lays a half-transparent copy in this colour over the figure. Without a colour, removes the copy. The
    /// colour filter of a buff alone would turn yellow and brown figures black.
    void setColourOverlay(std::optional<Colour> colour);

private:
    void applyPose(const Pose& pose);
    void updateOverlay();
    double rollAngle() const;
    double figureHeight() const;

    Ref<Image> figure, colourOverlay;
    Ref<Container> trail;
    Motion motion_ = Motion::Rest;
    Pose pose_;
    double rate = 1;
    double lastTime = 0;
    double time = 0;
    double pauseSecondsLeft = 0;
    double figureScale = 1;
    double strikeSlope = 0;
    int facing = 1;
    int whiteFramesLeft = 0;
};

}  // namespace game
