// The payments with which a player has bought gold. Most rewards for top-ups depend on them.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

class Season;
class Server;

struct Payment {
    /// The bought gold, without any extra gold.
    int gold;
    /// The number of the day, see today().
    int day;
};

/// Returns all payments, the oldest first.
std::vector<Payment> paymentsOf(Player& player);
/// Returns how much gold the player has bought since this day.
int goldBoughtSince(Player& player, int day);
/// Returns how much gold the player has bought during a season. Days on which only the activity's page is
/// still open do not count.
int goldBoughtDuring(const Season& season, Player& player);
/// Records a payment, and adds VIP points for the bought gold. The VIP level only rises with
/// updateVipLevel().
void recordPayment(Player& player, Payment payment);

/// Call this when the player's client knows all payments. Until then, the server tells it about them again
/// and again.
void markPaymentsSeen(Player& player);
/// Raises the player to the VIP level that his payments have earned. Sends him the rewards of each new level
/// by mail.
void updateVipLevel(Server& server, Player& player);

}  // namespace localserver
