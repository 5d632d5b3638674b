// A figure or an effect on the battle board. It plays named animations, faces left or right, and can walk and
// fly.
//
//     const KeyFrame stand{"stand", textures(card->res + "/stand")};
//     auto unit = board->add(make<Animation>(card->res, stand), x, y);
//     unit->on(Animation::MOVE_COMPLETE, this, &LanternView::onArrived);
//     unit->move({400, 300});
#pragma once

#include "engine/display/Filter.h"
#include "game/base/View.h"
#include "game/controls/MultiStateMovieClip.h"

namespace game {

struct AssetConfig;

struct AnimationStatus {
    static constexpr const char* ATTACK = "attack";
    static constexpr const char* STAND = "stand";
    static constexpr const char* WALK = "move";
    static constexpr int DIR_LEFT = -1;
    static constexpr int DIR_RIGHT = 1;
};

/// The picture's centre is at (x, y), plus the offset from the table battleAssetConfig. The animation starts
/// when the figure is first on the stage, and runs until the figure is disposed. Raises "complete" at the end
/// of every pass of the animation, and MOVE_COMPLETE when the figure arrives.
class Animation : public Control {
public:
    static constexpr const char* MOVE_COMPLETE = "MoveComplete";
    static constexpr int DIR_LEFT = AnimationStatus::DIR_LEFT;
    static constexpr int DIR_RIGHT = AnimationStatus::DIR_RIGHT;
    /// The default speed of a figure, in pixels per second.
    static constexpr double SPEED = 300;
    /// The default limit for the height of the arc in which a figure flies, in pixels.
    static constexpr double FLY_MAX_HEIGHT = 44;

    /// `resID` is the key of the picture's offset in the table battleAssetConfig.
    Animation(std::string_view resID, KeyFrame defaultFrame, double fps = 12, int dir = DIR_RIGHT,
              double scale = 1);
    ~Animation() override;

    void addKeyFrame(KeyFrame frame) { mc_->addKeyFrame(std::move(frame)); }
    /// Starts the animation with this name from its beginning.
    virtual void playFrame(std::string_view name);
    virtual void play() { mc_->play(); }
    virtual void stop() { mc_->stop(); }
    void setLoop(bool loop) { mc_->setLooping(loop); }
    MultiStateMovieClip* mc() const { return mc_.get(); }

    /// Moves to `target` in a straight line. A second call replaces the first move, which then never raises
    /// MOVE_COMPLETE. With `autoRotate`, the figure is tilted in the direction of the move.
    virtual void move(Point target, double speed = SPEED, bool autoRotate = false);
    /// Moves to `target` in an arc that is at most `height` pixels high. A horizontal distance of up to about
    /// 80 pixels is too short for an arc: the figure then moves in a straight line, with the speed SPEED.
    virtual void fly(Point target, double speed = SPEED, double height = FLY_MAX_HEIGHT);
    Point currPos() const { return {x(), y()}; }
    /// Returns whether the figure is moving to a target, on the ground or in an arc.
    bool isWalking() const { return isWalking_; }
    double secondsToArrive() const { return isWalking_ ? timeLeft : 0; }
    virtual void advanceTime(double seconds);

    /// The record of the card that this figure represents. Effects have none.
    const Value& data() const { return data_; }
    virtual void setData(const Value& data) { data_ = data; }
    int dir() const { return dir_; }
    virtual void setDir(int dir);
    /// Applies the filter only to the figure, not to the other children of this control.
    void setFilter(Ref<Filter> filter) { mc_->setFilter(std::move(filter)); }

    /// Only the visible part of the figure can be touched. A figure takes no touches until
    /// setTouchable(true).
    DisplayObject* hitTest(Point localPoint) override;

protected:
    void onDispose() override;

private:
    void joinClock();
    void applyDirection();
    void measureHitArea();
    void continueMove(double seconds);

    Ref<MultiStateMovieClip> mc_;
    Ref<AssetConfig> pictureOffset;
    Ref<Animated> motion;
    Value data_;
    int dir_;
    Rect hitArea;

    bool isWalking_ = false;
    bool isFlying = false;
    Point flightStart;
    Point target;
    Point velocity;
    double timeLeft = 0;
    // During a flight the height above the ground is `arcCurvature` * distance² + `arcSlope` * distance.
    double arcCurvature = 0;
    double arcSlope = 0;
};

}  // namespace game
