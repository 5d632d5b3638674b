// Filters that change the colours of pictures: grey, coloured or glowing.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/display/Filter.h"

namespace game {

class FilterManager {
public:
    // Each function that returns a filter returns the same object at every call. Many pictures can share it.
    static engine::Ref<engine::Filter> disabledFilter();
    static engine::Ref<engine::Filter> redFilter();
    static engine::Ref<engine::Filter> greenFilter();
    static engine::Ref<engine::Filter> blueFilter();
    /// Removes most of the colour.
    static engine::Ref<engine::Filter> grayFilter();
    /// Makes the picture very bright.
    static engine::Ref<engine::Filter> shineFilter();
    /// Makes the object glow `count` times, and then removes the glow. The glow replaces any other filter
    /// that the object has.
    static void higtLight(engine::DisplayObject* object, int count = 2, engine::Colour colour = 0xFFFF00);
};

}  // namespace game
