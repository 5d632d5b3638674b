// An invented battle, which shows everything that can happen on the board, one thing after the other.
//
// It is the report with the key "gallery". Only tests request it.
#pragma once

#include "localserver/battle/Battle.h"

namespace localserver {

Report galleryReport(const Player& viewer);

}  // namespace localserver
