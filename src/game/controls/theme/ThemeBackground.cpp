#include "game/controls/theme/ThemeBackground.h"

namespace game {

void placeInFrame(DisplayObject* layer, const Control& frame, double x, double y, double less) {
    if (layer)
        layer->place(x, y, std::max(0.0, frame.width() - less), std::max(0.0, frame.height() - less));
}

}  // namespace game
