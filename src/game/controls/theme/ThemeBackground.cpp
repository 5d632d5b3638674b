/*
 * Fits a layer into a frame, ignores a null layer and never lets a size fall below zero.
 */
#include "game/controls/theme/ThemeBackground.h"

namespace game {

void placeInFrame(DisplayObject* layer, const Control& frame, double x, double y, double sizeDifference) {
    if (layer)
        layer->place(x, y, std::max(0.0, frame.width() - sizeDifference),
                     std::max(0.0, frame.height() - sizeDifference));
}

}  // namespace game
