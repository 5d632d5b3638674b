// The game's label for a line or a paragraph. Its font comes from a style of the theme or from a format of
// its own.
#pragma once

#include "game/base/View.h"
#include "kit/Label.h"

namespace game {

class CustomLabel : public Label {
public:
    static constexpr const char* FONT18 = "font18";
    static constexpr const char* FONT20 = "font20";
    static constexpr const char* FONT24 = "font24";
    static constexpr const char* FONT32 = "font32";
    static constexpr const char* FONT48 = "font48";
    static constexpr const char* FONT18_BOLD = "font18_bold";
    static constexpr const char* FONT20_BOLD = "font20_bold";
    static constexpr const char* FONT24_BOLD = "font24_bold";
    static constexpr const char* FONT32_BOLD = "font32_bold";
    static constexpr const char* FONT48_BOLD = "font48_bold";

    /// With `isBitmapText`, the style is ignored: call setBitmapTextFormat() to choose the font.
    explicit CustomLabel(std::string_view style = "", bool isBitmapText = false);
    const std::string& style() const { return styleName(); }

    void setTextFormat(int size = 24, Colour color = 0xFFFFFF, bool bold = false, Align align = Align::Left,
                       bool italic = false, bool underline = false, double leading = 0);
    /// Uses the game's bitmap font.
    void setBitmapTextFormat(int size = 24, Colour color = 0xFFFFFF);
};

}  // namespace game
