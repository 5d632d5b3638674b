// The font, size, colour and alignment of a text. A format never changes, so that many texts can share it.
// Setting the same format object again costs no time.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

enum class Align { Left, Centre, Right };

struct FormatOptions {
    /// The name of a bitmap font. If empty, the text uses the system's font.
    std::string font{};
    double size = 20;
    Colour colour = 0;
    bool bold = false;
    bool italic = false;
    bool underline = false;
    Align align = Align::Left;
    /// Additional space between two lines.
    double leading = 0;

    bool operator==(const FormatOptions&) const = default;
};

struct TextFormat : Object, FormatOptions {
    explicit TextFormat(FormatOptions options = {}) : FormatOptions(std::move(options)) {}
};

/// Makes a format, for example: format({.size = 24, .colour = 0xFFE08A, .bold = true})
Ref<const TextFormat> format(FormatOptions options);

}  // namespace engine
