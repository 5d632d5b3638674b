// The animation in which the ship fires at the rewards. While it runs, a white layer covers the screen and
// receives all touches. The animation always ends, even if a picture is missing, if there is nothing to hit,
// or if the connection is lost.
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"

namespace game::explore {

/// Raises "complete" when the animation has ended.
class ExploreShotAnimation : public Control {
public:
    /// Starts the animation. `newShipPosition` is the top right corner of the ship's picture, and
    /// `newHitPositions` are the points where its shots hit. All points are positions on the stage.
    void play(Point newShipPosition, std::vector<Point> newHitPositions);

protected:
    void initialize() override;

private:
    void showShots();
    void showHits();
    void finish();
    Ref<FrameClip> addClip(std::vector<Ref<Texture>> frames, double fps,
                           void (ExploreShotAnimation::*onEnd)());

    Point shipPosition;
    std::vector<Point> hitPositions;
    Ref<Container> clips;
    bool isPlaying = false;
};

}  // namespace game::explore
