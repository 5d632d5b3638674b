// Makes the fighters for a battle, from players and from simulated opponents.
#pragma once

#include "localserver/battle/Fight.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/Player.h"

namespace localserver {

/// The player with the deck that he uses at present.
Fighter fighterOf(Player& player);
/// Marks a player's fighter as absent: the server plays for him, for example when he defends his rank while
/// he is away.
Fighter asAbsent(Fighter fighter);
/// A simulated fighter. His general and his deck become stronger with the level. Each call gives him a new
/// id.
Fighter simulatedFighter(const std::string& name, int level);
/// The fighter of a simulated player, with that player's picture, level and strength, but with a new id.
Fighter simulatedFighter(const SimulatedPlayer& player);

}  // namespace localserver
