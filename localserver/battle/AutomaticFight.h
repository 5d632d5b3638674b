// A whole battle that is fought at once: the server plays both sides, and no client takes part.
#pragma once

#include "localserver/battle/Fight.h"
#include "localserver/battle/Reports.h"

namespace localserver {

/// Returns the side that wins. The same fighters and the same `seed` always bring the same battle. If
/// `report` is given, the function adds the battle to it, so that players can watch it later. `key` is the
/// battle's key in the report.
SideNumber runAutomaticFight(const Fighter& attacker, const Fighter& defender, unsigned seed,
                             const std::string& key = {}, Report* report = nullptr);

}  // namespace localserver
