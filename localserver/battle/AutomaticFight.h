// A whole battle that is fought at once: the server plays both sides, and no client takes part.
#pragma once

#include "localserver/battle/Fight.h"
#include "localserver/battle/Reports.h"

namespace localserver {

/// Returns the side that wins. If `report` is given, the battle is written into it under this `key`, so that
/// players can watch it later.
SideNumber runAutomaticFight(const Fighter& attacker, const Fighter& defender, unsigned seed,
                             const std::string& key = {}, Report* report = nullptr);

}  // namespace localserver
