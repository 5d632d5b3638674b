// The arrow that shows a new player where to tap next, in the guide and in the city.
#pragma once

#include "engine/time/Tween.h"
#include "game/base/View.h"

namespace game {

class NewGuideArrow : public Control {
public:
    /// With DOWN_STYLE, the arrow is above its target and points down. With UP_STYLE, it is below its target
    /// and points up.
    static constexpr int DOWN_STYLE = 1;
    static constexpr int UP_STYLE = -1;

    explicit NewGuideArrow(int style = DOWN_STYLE);

    void setStyle(int style);
    /// Moves the arrow up and down until stop() is called.
    void play();
    void stop();
    /// Lets the arrow grow for a moment, so that the player looks at it.
    void jump();

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;

private:
    int style;
    Ref<DisplayObject> arrow;
    Ref<Tween> bobTween, jumpTween;
};

}  // namespace game
