// Reads a text with markup. The text is divided into pieces, so that all characters of a piece have the same
// style.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/text/TextFormat.h"

namespace engine {

struct TextPiece {
    std::string text;
    double size = 0;
    Colour colour = 0;
    bool bold = false;
    bool underline = false;
    /// The target of the link to which this piece belongs, without "event:". Empty if the piece is not in a
    /// link.
    std::string link;
};

/// Accepts every text. A tag that is not closed ends together with the tag around it, or with the text.
/// Unknown tags are left out, and a "<" that does not begin a tag is shown as text.
std::vector<TextPiece> readMarkup(std::string_view markup, const TextFormat& format);

}  // namespace engine
