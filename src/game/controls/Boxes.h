// Boxes that arrange their children: VBox from top to bottom, HBox from left to right.
#pragma once

#include "game/base/View.h"
#include "kit/Box.h"

namespace game {

class VBox : public Box {
public:
    static constexpr auto LEFT = CrossAlign::Start;
    static constexpr auto CENTER = CrossAlign::Middle;
    static constexpr auto RIGHT = CrossAlign::End;
    static constexpr auto NONE = CrossAlign::None;

    explicit VBox(double spacing = 5, CrossAlign alignment = NONE) : Box(Axis::Column, spacing, alignment) {}
};

class HBox : public Box {
public:
    static constexpr auto TOP = CrossAlign::Start;
    static constexpr auto MIDDLE = CrossAlign::Middle;
    static constexpr auto BOTTOM = CrossAlign::End;
    static constexpr auto NONE = CrossAlign::None;

    explicit HBox(double spacing = 5, CrossAlign alignment = NONE) : Box(Axis::Row, spacing, alignment) {}
};

}  // namespace game
