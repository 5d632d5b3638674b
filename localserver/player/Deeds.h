// What players do. A feature tells it in one line, whoever counts it looks it up or listens.
//
//     player.did(Deed::WonStage, stage);
//     if (timesDone(player, Deed::UpgradedCard) >= 10) ...
//     server.players.hearDeeds([](Player& player, const Done& done) { ... });
#pragma once

#include <climits>
#include <functional>

#include "localserver/player/Player.h"

namespace localserver {

/// Players' files hold the numbers: new ones go to the end. What `what` says stands beside each.
enum class Deed {
    /// Its id; sweeps count too
    WonStage,
    /// The dungeon's
    WonDungeon,
    /// The grade that it has now
    UpgradedCard,
    /// Its quality
    DissolvedCard,
    AwakenedCard,
    /// Its quality
    GotCard,
    /// The level that it has now
    StrengthenedItem,
    /// Its quality
    WoreItem,
    SavedDeck,
    /// Packs of cards: 1 for silver, 2 for gold, 3 at an event
    OpenedPack,
    /// The item's id
    UsedItem,
    ShookTree,
    Divined,
    RefreshedCaravan,
    /// The grade
    SentCaravan,
    SpentGold,
    EarnedSilver,
    FoughtLadder,
    WonLadder,
    FoughtEncounter,
    WonEncounter,
    TookRevenge,
    /// The floor; those of the sky city count too
    ClimbedTower,
    /// The floor
    ClimbedSkyCity,
    /// The channel
    Spoke,
    TookAttachment,
    GaveStamina,
    DonatedToGuild,
    /// Once a day
    SignedIn,
    FoughtBoss,
    /// The level
    ReachedLevel,
    TurnedLotteryCard,
    BoughtFish,
    DugUnderground,
    ThrewDie,
    WonDeathGame
};

struct Done {
    Deed deed;
    int what = 0;
    int times = 1;
};

/// How often he has ever done it, with `what` between these two.
int timesDone(Player& player, Deed deed, int from = 0, int to = INT_MAX);

/// How far a player has come with something, for tables of goals.
using Measure = std::function<int(Player& player)>;
Measure timesOf(Deed deed, int from = 0, int to = INT_MAX);
int levelOf(Player& player);

}  // namespace localserver
