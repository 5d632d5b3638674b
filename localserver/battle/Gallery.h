// A battle that nobody fought: it shows everything that can happen on the board, one after the other.
//
// It is the report of the key "gallery".
#pragma once

#include "localserver/battle/Battle.h"

namespace localserver {

Report gallery(const Player& viewer);

}  // namespace localserver
