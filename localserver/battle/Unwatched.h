// A battle that the computer fights for both sides, at once and with nobody looking on.
#pragma once

#include "localserver/battle/Fight.h"
#include "localserver/battle/Reports.h"

namespace localserver {

/// The side that wins. With a `report` it is written down under `key`, to be shown later.
SideNumber fightUnwatched(const Fighter& attacker, const Fighter& defender, unsigned seed,
                          const std::string& key = {}, Report* report = nullptr);

}  // namespace localserver
