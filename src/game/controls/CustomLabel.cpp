/*
 * Builds font formats through the ResourceManager and applies them with setFormat(); the
 * constructor sets a theme style instead, but skips it for bitmap text, whose font comes from
 * setBitmapTextFormat().
 */
#include "game/controls/CustomLabel.h"

#include "game/manager/ResourceManager.h"

namespace game {

CustomLabel::CustomLabel(std::string_view style, bool isBitmapText) {
    if (!isBitmapText)
        setStyleName(style);
}

void CustomLabel::setTextFormat(int size, Colour color, bool bold, Align align, bool italic, bool underline,
                                double leading) {
    setFormat(
        ResourceManager::instance().createTextFormat(size, color, bold, align, italic, underline, leading));
}

void CustomLabel::setBitmapTextFormat(int size, Colour color) {
    setFormat(ResourceManager::instance().createBitmapFontTextFormat(size, color));
}

}  // namespace game
