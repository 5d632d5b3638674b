// A battle that nobody fought: it shows everything that can happen on the board, one after the other.
//
// It is the report of the key "gallery".
#pragma once

#include "localserver/Player.h"

namespace localserver {

/// The pushes in their order: command and fields.
std::vector<std::pair<int, Value>> gallery(const Player& viewer);

}  // namespace localserver
