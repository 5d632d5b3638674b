// The speech bubble of a general.
#pragma once

#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "game/base/View.h"

namespace game {

class BattleTalkPanel : public Control {
public:
    /// Where the speaker stands: the bubble reaches to the other side.
    static constexpr int DIR_LEFT = 1;
    static constexpr int DIR_RIGHT = -1;

    explicit BattleTalkPanel(int direction);

    /// Shows a line for three seconds, every character as it is.
    void setData(std::string_view line);
    /// After each line, since its size follows the text. The speaker's place counts in the bubble's parent.
    void placeAbove(Point speaker);

private:
    void fitAroundWords();

    const int direction;
    Ref<NineSlice> bubble;
    Ref<Image> pointer;
    Ref<Text> words;
    Ref<DelayedCall> hiding;
};

}  // namespace game
