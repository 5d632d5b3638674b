// The list of the characters that appear on cards, in battles and in the campaign.
#pragma once

#include <string>

#include "content/painter/Catalogue.h"

namespace painter {

/// How a character looks. drawHead() understands the words of `head`, and drawHero() those of `clothes`.
struct Character {
    Arguments head, clothes;
};

/// Returns whether the list contains a character with this name. Most names are emoji.
bool isCharacter(const std::string& name);
/// Returns this character. One who is not in the list wears plain armour, and his head is the emoji.
const Character& characterOf(const std::string& name);

}  // namespace painter
