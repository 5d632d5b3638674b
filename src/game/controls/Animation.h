// A figure on the battle board. It plays named animations, faces left or right, and can walk and fly.
//
//     const KeyFrame stand{"stand", textures(card->res + "/stand")};
//     auto unit = board->add(make<Animation>(card->res, stand), x, y);
//     unit->on(Animation::MOVE_COMPLETE, this, &BattleField::onArrived);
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
    /// In pixels per second.
    static constexpr double SPEED = 300;
    /// The largest height of the arc in which a figure flies, in pixels.
    static constexpr double FLY_MAX_HEIGHT = 44;

    /// `resID` is the key of the picture's offset in the table battleAssetConfig.
    Animation(std::string_view resID, KeyFrame defaultFrame, double fps = 12, int dir = DIR_RIGHT,
              double scale = 1);
    ~Animation() override;

    void addKeyFrame(KeyFrame frame) { clip->addKeyFrame(std::move(frame)); }
    /// Starts the animation with this name from its beginning.
    virtual void playFrame(std::string_view name);
    virtual void play() { clip->play(); }
    virtual void stop() { clip->stop(); }
    void setLoop(bool loop) { clip->setLooping(loop); }
    MultiStateMovieClip* mc() const { return clip.get(); }

    /// Walks to `target` in a straight line. A second call replaces the first move, which then never raises
    /// MOVE_COMPLETE.
    virtual void move(Point target, double speed = SPEED, bool autoRotate = false);
    /// Moves to `target` in an arc that is at most `height` pixels high. A distance of up to 80 pixels is too
    /// short for an arc: the figure then walks.
    virtual void fly(Point target, double speed = SPEED, double height = FLY_MAX_HEIGHT);
    Point currPos() const { return {x(), y()}; }
    bool isWalking() const { return walking; }
    double secondsToArrive() const { return walking ? timeLeft : 0; }
    virtual void advanceTime(double seconds);

    /// The record of the card or bullet that this figure represents.
    const Value& data() const { return ownData; }
    virtual void setData(const Value& data) { ownData = data; }
    int dir() const { return facing; }
    virtual void setDir(int dir);
    /// Applies the filter only to the figure, not to the other children of this control.
    void setFilter(Ref<Filter> filter) { clip->setFilter(std::move(filter)); }

    /// Only the visible part of the figure can be touched. A figure takes no touches until
    /// setTouchable(true).
    DisplayObject* hitTest(Point own) override;

protected:
    void onDispose() override;

private:
    void joinClock();
    void face();
    void measureHitArea();
    void walk(double seconds);

    Ref<MultiStateMovieClip> clip;
    Ref<AssetConfig> offset;
    Ref<Animated> motion;
    Value ownData;
    int facing;
    Rect hitArea;

    bool walking = false;
    bool flying = false;
    Point start;
    Point target;
    Point velocity;
    double timeLeft = 0;
    // During a flight the height above the ground is `arcCurvature` * distance² + `arcSlope` * distance.
    double bend = 0;
    double rise = 0;
};

}  // namespace game
