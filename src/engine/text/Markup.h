// Reads marked up text into pieces of one look each.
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
    /// The target of the link this piece belongs to, without "event:".
    std::string link;
};

/// Never fails: a tag that nobody closed holds to the end, and what is no tag is shown as it stands.
std::vector<TextPiece> readMarkup(std::string_view markup, const TextFormat& format);

}  // namespace engine
