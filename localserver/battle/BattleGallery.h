// An invented battle, which shows everything that can happen on the board, one thing after the other.
//
// Players watch it as the report with the key "gallery".
#pragma once

#include "localserver/battle/Battle.h"

namespace localserver {

Report galleryReport(const Player& viewer);

}  // namespace localserver
