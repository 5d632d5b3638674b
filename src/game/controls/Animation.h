// A figure on the board: it shows named animations, faces left or right, walks and flies.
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

/// Its picture is centred on its place, moved by what the table of battle pictures says. Runs from the first
/// time it is shown until it is disposed. Raises "complete" after every pass of its animation.
class Animation : public Control {
public:
    static constexpr const char* MOVE_COMPLETE = "MoveComplete";
    static constexpr int DIR_LEFT = AnimationStatus::DIR_LEFT;
    static constexpr int DIR_RIGHT = AnimationStatus::DIR_RIGHT;
    /// Pixels in a second.
    static constexpr double SPEED = 300;
    static constexpr double FLY_MAX_HEIGHT = 44;

    /// `resID` finds the picture's offset in the table.
    Animation(std::string_view resID, KeyFrame defaultFrame, double fps = 12, int dir = DIR_RIGHT,
              double scale = 1);
    ~Animation() override;

    void addKeyFrame(KeyFrame frame) { clip->addKeyFrame(std::move(frame)); }
    virtual void playFrame(std::string_view name);
    virtual void play() { clip->play(); }
    virtual void stop() { clip->stop(); }
    void setLoop(bool loop) { clip->setLooping(loop); }
    MultiStateMovieClip* mc() const { return clip.get(); }

    /// Walks in a straight line. Another move replaces this one, which then never arrives.
    virtual void move(Point target, double speed = SPEED, bool autoRotate = false);
    /// The same in an arc; over a short way there is none.
    virtual void fly(Point target, double speed = SPEED, double height = FLY_MAX_HEIGHT);
    Point currPos() const { return {x(), y()}; }
    bool isWalking() const { return walking; }
    double secondsToArrive() const { return walking ? timeLeft : 0; }
    virtual void advanceTime(double seconds);

    /// What it stands for.
    const Value& data() const { return ownData; }
    virtual void setData(const Value& data) { ownData = data; }
    int dir() const { return facing; }
    virtual void setDir(int dir);
    /// On the figure alone, not on what else it carries.
    void setFilter(Ref<Filter> filter) { clip->setFilter(std::move(filter)); }

    /// Takes touches, once it is touchable, on what can be seen of the figure.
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
    // The height above the straight line is bend * way² + rise * way.
    double bend = 0;
    double rise = 0;
};

}  // namespace game
