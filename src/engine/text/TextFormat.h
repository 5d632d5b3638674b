// How a text looks. Formats are shared and never change; the same format object causes no work.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

enum class Align { Left, Centre, Right };

struct FormatOptions {
    /// A bitmap font by its name; without one, the system's font.
    std::string font{};
    double size = 20;
    Colour colour = 0;
    bool bold = false;
    bool italic = false;
    bool underline = false;
    Align align = Align::Left;
    /// Added between lines.
    double leading = 0;

    bool operator==(const FormatOptions&) const = default;
};

struct TextFormat : Object, FormatOptions {
    explicit TextFormat(FormatOptions options = {}) : FormatOptions(std::move(options)) {}
};

/// format({.size = 24, .colour = 0xFFE08A, .bold = true})
Ref<const TextFormat> format(FormatOptions options);

}  // namespace engine
