// The ship's salvo over a white veil, which takes every touch for as long as it is up. It never stays: a missing
// picture, an empty sea or a lost line all end it.
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"

namespace game::explore {

/// Raises "complete" once after every play().
class ExploreStrike : public Control {
public:
    /// Where the ship's stern lies, at the top of its picture, and what it hits; in points of the stage.
    void play(Point ship, std::vector<Point> hits);

protected:
    void initialize() override;

private:
    void fire();
    void hit();
    void finish();
    Ref<FrameClip> addClip(std::vector<Ref<Texture>> frames, double fps, void (ExploreStrike::*onEnd)());

    Point ship;
    std::vector<Point> hits;
    Ref<Container> clips;
    bool isPlaying = false;
};

}  // namespace game::explore
