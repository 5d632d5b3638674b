#include "game/manager/FilterManager.h"

#include "engine/time/Tween.h"

namespace game {

using namespace engine;

namespace {

// How bright each colour looks to the eye, as a part of the whole brightness.
constexpr float RED_WEIGHT = 0.3086f, GREEN_WEIGHT = 0.6094f, BLUE_WEIGHT = 0.082f;

// clang-format off
constexpr ColourMatrix GREYSCALE{RED_WEIGHT, GREEN_WEIGHT, BLUE_WEIGHT, 0, 0,  RED_WEIGHT, GREEN_WEIGHT, BLUE_WEIGHT, 0, 0,  RED_WEIGHT, GREEN_WEIGHT, BLUE_WEIGHT, 0, 0,  0, 0, 0, 1, 0};
// These filters use only the blue part of the picture, and give it another colour.
constexpr ColourMatrix ALL_RED{  0, 0, 1, 0, 0,  0, 0, 0,    0, 0,  0, 0, 0.3f, 0, 0,  0, 0, 0, 1, 0};
constexpr ColourMatrix ALL_GREEN{0, 0, 0, 0, 0,  0, 0, 1,    0, 0,  0, 0, 0.3f, 0, 0,  0, 0, 0, 1, 0};
constexpr ColourMatrix ALL_BLUE{ 0, 0, 0, 0, 0,  0, 0, 0.5f, 0, 0,  0, 0, 1,    0, 0,  0, 0, 0, 1, 0};
// clang-format on

}  // namespace

Ref<Filter> FilterManager::disabledFilter() {
    static const Ref<Filter> filter = make<ColourFilter>(GREYSCALE);
    return filter;
}

Ref<Filter> FilterManager::redFilter() {
    static const Ref<Filter> filter = make<ColourFilter>(ALL_RED);
    return filter;
}

Ref<Filter> FilterManager::greenFilter() {
    static const Ref<Filter> filter = make<ColourFilter>(ALL_GREEN);
    return filter;
}

Ref<Filter> FilterManager::blueFilter() {
    static const Ref<Filter> filter = make<ColourFilter>(ALL_BLUE);
    return filter;
}

Ref<Filter> FilterManager::grayFilter() {
    static const Ref<Filter> filter = ColourFilter::saturation(-0.8);
    return filter;
}

Ref<Filter> FilterManager::shineFilter() {
    static const Ref<Filter> filter = ColourFilter::brightness(0.7);
    return filter;
}

void FilterManager::higtLight(DisplayObject* object, int count, Colour colour) {
    const auto glow = make<GlowFilter>(colour, 2, 1, 0.8);
    object->setFilter(glow);
    tween(glow.get(), 0.5)
        ->animate(&GlowFilter::blur, &GlowFilter::setBlur, 8)
        ->setRepeat(count * 2)
        ->setReverse()
        // Another filter may have replaced the glow in the meantime.
        ->onComplete(object, [object, addedFilter = glow.get()] {
            if (object->filter() == addedFilter)
                object->setFilter(nullptr);
        });
}

}  // namespace game
