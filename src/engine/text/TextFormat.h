// How a text looks. Formats are shared and never change; the same format object causes no work.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

enum class Align { Left, Centre, Right };

struct TextFormat : Object {
    std::string font;
    double size = 20;
    Colour colour = 0;
    bool bold = false;
    bool italic = false;
    bool underline = false;
    Align align = Align::Left;
    /// Added to the height of each line.
    double leading = 0;
};

/// make<TextFormat>() with what differs from the default: format({.size = 24, .colour = 0xFFE08A, .bold =
/// true})
struct FormatOptions {
    std::string font;
    double size = 20;
    Colour colour = 0;
    bool bold = false;
    bool italic = false;
    bool underline = false;
    Align align = Align::Left;
    double leading = 0;
};
Ref<const TextFormat> format(FormatOptions options);

}  // namespace engine
