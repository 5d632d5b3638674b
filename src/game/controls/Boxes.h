// Boxes that arrange their children: VBox from top to bottom, HBox from left to right.
#pragma once

#include "game/base/View.h"
#include "kit/Box.h"

namespace game {

class VBox : public Box {
public:
    static constexpr auto LEFT = Across::Start;
    static constexpr auto CENTER = Across::Middle;
    static constexpr auto RIGHT = Across::End;
    static constexpr auto NONE = Across::None;

    explicit VBox(double spacing = 5, Across alignment = NONE) : Box(Axis::Column, spacing, alignment) {}
};

class HBox : public Box {
public:
    static constexpr auto TOP = Across::Start;
    static constexpr auto MIDDLE = Across::Middle;
    static constexpr auto BOTTOM = Across::End;
    static constexpr auto NONE = Across::None;

    explicit HBox(double spacing = 5, Across alignment = NONE) : Box(Axis::Row, spacing, alignment) {}
};

}  // namespace game
