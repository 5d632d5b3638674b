// What a player has paid for. Whatever rewards a top-up reckons from this ledger.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

class Season;
class Server;

struct Payment {
    /// Without what came on top.
    int gold;
    int day;
};

/// The oldest first.
std::vector<Payment> paymentsOf(Player& player);
/// The gold that he has topped up from that day on.
int paidSince(Player& player, int day);
/// The same for the days of an event, without those on which its page only stays.
int paidDuring(const Season& season, Player& player);
void recordPayment(Player& player, Payment payment);

/// His client has told that it knows of all payments so far: they are confirmed no more.
void hearPayments(Player& player);
/// Raises him to the VIP level that his payments have earned, and mails him the gifts of every level up to it.
/// Those that find his mailbox full wait for the next call.
void promote(Server& server, Player& player);

}  // namespace localserver
