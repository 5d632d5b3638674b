// Who can be sent into a battle.
#pragma once

#include "localserver/battle/Fight.h"
#include "localserver/people/Others.h"
#include "localserver/player/Player.h"

namespace localserver {

/// A player with his deck in use.
Fighter fighterOf(Player& player);
/// The same under his own id, played by the computer: who defends his rank while he is away.
Fighter absent(Fighter fighter);
/// A bandit, as strong as his level.
Fighter computer(const std::string& name, int level);
Fighter computer(const Other& other);

}  // namespace localserver
