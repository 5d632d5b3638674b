// A framed area. The theme has a background for each style.
#pragma once

#include "game/controls/theme/ThemeBackground.h"

namespace game {

// Gives a themed background a style by name: the constructor hands the name to ThemeBackground,
// and style() reads it back from there. Neither class here keeps any state of its own. A derived
// class chooses its frame by passing one of the constants to the constructor, as CardSetPagePanel
// does with PANEL_TWO.
class Panel : public ThemeBackground {
public:
    static constexpr const char* PANEL_ONE = "panel_one";
    static constexpr const char* PANEL_TWO = "panel_two";
    static constexpr const char* PANEL_THREE = "panel_three";
    static constexpr const char* PANEL_FOUR = "panel_four";
    static constexpr const char* PANEL_FIVE = "panel_five";
    static constexpr const char* PANEL_SIX = "panel_six";
    // From here on, the number is in capitals inside the text, unlike "panel_six" above. Use the
    // constants rather than building a name from a number, since a name in the wrong case is a
    // different string.
    static constexpr const char* PANEL_SEVEN = "panel_SEVEN";
    static constexpr const char* PANEL_EIGHT = "panel_EIGHT";
    static constexpr const char* PANEL_NINE = "panel_NINE";
    static constexpr const char* PANEL_TEN = "panel_TEN";
    static constexpr const char* PANEL_ELEVEN = "panel_ELEVEN";
    static constexpr const char* PANEL_TWELVE = "panel_TWELVE";
    static constexpr const char* PANEL_THIRTEEN = "panel_THIRTEEN";
    static constexpr const char* PANEL_FOURTEEN = "panel_FOURTEEN";
    static constexpr const char* PANEL_FIFTEEN = "panel_FIFTEEN";
    static constexpr const char* PANEL_SIXTEEN = "panel_SIXTEEN";
    static constexpr const char* PANEL_SEVENTEEN = "panel_SEVENTEEN";
    static constexpr const char* PANEL_EIGHTTEEN = "panel_EIGHTTEEN";
    static constexpr const char* PANEL_NINETEEN = "panel_NINETEEN";
    static constexpr const char* PANEL_TWENTY = "panel_TWENTY";
    static constexpr const char* PANEL_TWENTYONE = "panel_TWENTYONE";
    static constexpr const char* PANEL_TWENTYTWO = "panel_TWENTYTWO";
    static constexpr const char* PANEL_TWENTYTHREE = "panel_TWENTYTHREE";
    static constexpr const char* PANEL_TWENTYFOUR = "panel_TWENTYFOUR";

    explicit Panel(std::string_view style = PANEL_ONE) { setStyleName(style); }
    const std::string& style() const { return styleName(); }
};

/// A container with a size of its own. Its styles have no effect. Call setBackground() to give it a
/// background.
class Canvas : public ThemeBackground {
public:
    static constexpr const char* CANVAS_ONE = "canvas_one";
    static constexpr const char* CANVAS_TWO = "canvas_two";
    static constexpr const char* CANVAS_THREE = "canvas_three";

    // Takes any name, just as Panel does, and style() returns it. `explicit` keeps a plain string
    // from turning into a Canvas unnoticed.
    explicit Canvas(std::string_view style = CANVAS_ONE) { setStyleName(style); }
    const std::string& style() const { return styleName(); }
};

}  // namespace game
