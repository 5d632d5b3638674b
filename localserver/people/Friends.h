// Friendship between players, real or simulated, and the stamina that friends send each other.
#pragma once

#include <optional>

#include "localserver/Server.h"
#include "localserver/people/PersonSet.h"
#include "localserver/people/SimulatedPlayers.h"

namespace localserver {

/// A real or simulated player, as other players see him.
struct Person : SimulatedPlayer {
    bool isOnline = false;
    /// Null for a simulated player.
    Ref<Player> realPlayer = nullptr;
};

/// Both functions return nothing if there is no such person.
std::optional<Person> personById(Server& server, int id);
std::optional<Person> personByName(Server& server, const std::string& name);
/// Returns whether somebody already has this name, or one that could be mistaken for it.
bool isNameTaken(const Server& server, const std::string& name);

/// The people who want to be the player's friends.
PersonSet applicantsOf(Player& player);
/// Adds somebody who wants to be the player's friend, and shows the badge for friends.
void addApplicant(Server& server, Player& player, int applicant);

/// The friends to whom the player has sent stamina today.
PersonSet staminaReceiversToday(Server& server, Player& player);
/// Sends stamina by mail. Returns false if the receiver's mailbox is full.
bool sendStamina(Server& server, Player& receiver, const std::string& giver);
/// Gives the player the stamina from a friend's letter. Returns "", or the reason why he cannot take it now.
std::string takeStamina(Server& server, Player& player, const Value& letter);

/// Rewards the player for posting about the game, but only once a day.
void rewardSharing(Server& server, Player& player);

/// Lets a simulated player contact the player: a stranger asks for his friendship, or a friend sends stamina
/// or an invitation to a friendly battle. `visitNumber` decides what happens, so increase it by one for each
/// call.
void contactPlayer(Server& server, Player& player, int visitNumber);

}  // namespace localserver
