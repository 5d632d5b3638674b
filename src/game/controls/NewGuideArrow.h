// The arrow that points at what the player should tap next.
#pragma once

#include "engine/time/Tween.h"
#include "game/base/View.h"

namespace game {

class NewGuideArrow : public Control {
public:
    /// Above its point, or below it.
    static constexpr int DOWN_STYLE = 1;
    static constexpr int UP_STYLE = -1;

    explicit NewGuideArrow(int style = DOWN_STYLE);

    void setStyle(int style);
    /// Bobs until it is stopped.
    void play();
    void stop();

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;

private:
    int style;
    Ref<DisplayObject> arrow;
    Ref<Tween> bobbing;
};

}  // namespace game
