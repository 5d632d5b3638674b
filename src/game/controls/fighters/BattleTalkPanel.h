// The speech bubble of a general.
#pragma once

#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "game/base/View.h"

namespace game {

class BattleTalkPanel : public Control {
public:
    /// The side on which the speaker stands. The bubble is moved from him towards the
    /// middle of the screen.
    static constexpr int DIR_LEFT = 1;
    static constexpr int DIR_RIGHT = -1;

    explicit BattleTalkPanel(int direction);

    /// Shows this text for three seconds. The text is never read as markup.
    void setData(std::string_view line);
    /// Places the bubble above the speaker, whose position is in the coordinates of the bubble's parent. Call
    /// this function after every setData(), because the size of the bubble depends on the text.
    void placeAbove(Point speaker);

private:
    void fitToText();

    const int direction;
    Ref<NineSlice> bubble;
    Ref<Image> pointer;
    Ref<Text> message;
    Ref<DelayedCall> hideCall;
};

}  // namespace game
