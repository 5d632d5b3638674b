// The looks that screens give to their pictures: greyed out, tinted, glowing.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/display/Filter.h"

namespace game {

class FilterManager {
public:
    // One filter each, shared by all who wear it.
    static engine::Ref<engine::Filter> disabledFilter();
    static engine::Ref<engine::Filter> redFilter();
    static engine::Ref<engine::Filter> greenFilter();
    static engine::Ref<engine::Filter> blueFilter();
    /// Nearly without colours.
    static engine::Ref<engine::Filter> grayFilter();
    /// Nearly white.
    static engine::Ref<engine::Filter> shineFilter();
    /// Pulses `count` times with light and leaves the object as it was.
    static void higtLight(engine::DisplayObject* object, int count = 2, engine::Colour colour = 0xFFFF00);
};

}  // namespace game
