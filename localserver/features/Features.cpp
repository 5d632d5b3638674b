// The list of all features, one line each. The order means nothing.
#include "localserver/Server.h"

// Declares the function that adds a feature to the server, and calls it.
#define FEATURE(name)   \
    void name(Server&); \
    name(server)

namespace localserver {

// Each line declares its function inside this body, so no header lists the features. The
// declaration names a member of localserver: a function that is missing, has other parameters or
// sits in an unnamed namespace still compiles here and fails only at link time. A repeated line
// compiles too, and runs that function twice.
void addFeatures(Server& server) {
    FEATURE(achievements);
    FEATURE(alchemy);
    FEATURE(arena);
    FEATURE(awakening);
    FEATURE(armyPay);
    FEATURE(battle);
    FEATURE(calendars);
    FEATURE(campaign);
    FEATURE(cards);
    FEATURE(cardGroups);
    FEATURE(cardLottery);
    FEATURE(cardSchool);
    FEATURE(chat);
    FEATURE(staminaRecovery);
    FEATURE(deathGame);
    FEATURE(deckEditor);
    FEATURE(demons);
    FEATURE(defences);
    FEATURE(diceBoard);
    FEATURE(diamondRace);
    // Expands to void divination(Server&); divination(server); and so reaches the function at the
    // end of Divination.cpp.
    FEATURE(divination);
    FEATURE(downloads);
    FEATURE(friendGifts);
    FEATURE(friends);
    // This call creates the Rooms object that its handlers and timers share. It also checks
    // hasActiveSimulatedPlayers just once, so a later change would not start or stop the
    // invitation timer.
    FEATURE(dungeons);
    FEATURE(flipPoints);
    FEATURE(fund);
    FEATURE(heroOfTheDay);
    FEATURE(fishTank);
    FEATURE(gemMine);
    FEATURE(guildHall);
    FEATURE(guildTreasury);
    FEATURE(giftCodes);
    FEATURE(goddessRock);
    FEATURE(inviteCodes);
    FEATURE(leaderboards);
    FEATURE(loveLetters);
    FEATURE(mail);
    FEATURE(meals);
    FEATURE(moneyTree);
    FEATURE(noticeBoard);
    FEATURE(packs);
    FEATURE(payment);
    FEATURE(topUpRewards);
    FEATURE(rankedArena);
    FEATURE(reports);
    FEATURE(role);
    FEATURE(setting);
    FEATURE(sharedRewards);
    FEATURE(shop);
    FEATURE(signIn);
    FEATURE(spars);
    FEATURE(smelting);
    FEATURE(smithy);
    FEATURE(skyCity);
    FEATURE(staminaPurchases);
    FEATURE(tasks);
    FEATURE(sweeps);
    FEATURE(spending);
    FEATURE(tower);
    FEATURE(vip);
    FEATURE(voyage);
    FEATURE(topUpAward);
    FEATURE(wine);
    FEATURE(wishingWell);
    FEATURE(tradeCaravans);
    FEATURE(underground);
    FEATURE(worldBoss);
}

}  // namespace localserver
