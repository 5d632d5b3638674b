// Friendship between players, real or simulated, and the gifts that friends send one another.
#pragma once

#include <optional>

#include "localserver/Server.h"
#include "localserver/people/Others.h"
#include "localserver/people/People.h"

namespace localserver {

/// A real player or a simulated one, as others see him.
struct Person : Other {
    bool isOnline = false;
    /// Null for the simulated.
    Ref<Player> real = nullptr;
};

std::optional<Person> personById(Server& server, int id);
std::optional<Person> personByName(Server& server, const std::string& name);
/// Somebody has this name, or one that would be taken for it.
bool isNameTaken(const Server& server, const std::string& name);

/// Who has asked to be his friend.
People applicantsOf(Player& player);
/// Adds one, and lights his badge.
void addApplicant(Server& server, Player& player, int applicant);

/// Those who have had their gift from him today.
People giftedToday(Server& server, Player& player);
/// Stamina by mail. False when the mailbox is full.
bool postGift(Server& server, Player& receiver, const std::string& giver);
/// Why he can't take a gift out of its letter now; nothing when he has.
std::string takeGift(Server& server, Player& player, const Value& letter);

/// He has posted about the game, which pays once a day.
void rewardShare(Server& server, Player& player);

/// One of the simulated people asks for his friendship, sends a gift or challenges him, each in its turn.
void visit(Server& server, Player& player, int turn);

}  // namespace localserver
