// Deeds: what players do. The feature records a deed with one call. Tasks and achievements count deeds or
// listen to them.
//
//     player.recordDeed(Deed::WonMission, mission);
//     if (timesDone(player, Deed::UpgradedCard) >= 10) ...
//     server.players.addDeedListener([](Player& player, const DeedEvent& event) { ... });
#pragma once

#include <climits>
#include <functional>

#include "localserver/player/Player.h"

namespace localserver {

/// Most comments below say what `DeedEvent::detail` contains. For a deed without such a comment, it is 0.
/// Players' files contain the numbers of the deeds, so add new deeds at the end.
enum class Deed {
    /// The id of the mission. Each sweep counts as a victory.
    WonMission,
    /// The id of the dungeon.
    WonDungeon,
    /// The new grade of the card.
    UpgradedCard,
    /// The quality of the card.
    DecomposedCard,
    /// Demonizing a card counts too.
    AwakenedCard,
    /// The quality of the card.
    GotCard,
    /// The level of the piece of equipment afterwards. Breakthroughs and failed attempts count too.
    StrengthenedItem,
    /// The quality of the piece of equipment.
    PutOnItem,
    SavedDeck,
    /// The kind of pack: 1 for silver, 2 for gold, 3 for the packs of an activity.
    OpenedPack,
    /// The id of the item. If a key was used, the id of the box.
    UsedItem,
    ShookMoneyTree,
    DrewDivination,
    RefreshedCaravan,
    /// The quality of the caravan.
    SentCaravan,
    /// `times` is the amount of gold.
    SpentGold,
    /// `times` is the amount of silver.
    EarnedSilver,
    FoughtLadder,
    WonLadder,
    FoughtEncounter,
    WonEncounter,
    TookRevenge,
    /// The floor of the tower or of the sky city.
    ClimbedTower,
    /// The floor of the sky city, counted through all areas.
    ClimbedSkyCity,
    /// The channel of the message.
    SentChatMessage,
    TookMailAttachment,
    GaveStamina,
    DonatedToGuild,
    /// Recorded once a day.
    SignedIn,
    FoughtWorldBoss,
    /// The new level.
    ReachedLevel,
    TurnedLotteryCard,
    BoughtFish,
    DugUnderground,
    ThrewDie,
    WonDeathGameFight,
    /// The number of cards that the player has now turned over after this victory.
    TurnedRewardCard,
    WonTreasureCave,
    MadeFirstPayment,
    JoinedGuild
};

/// What a listener receives.
struct DeedEvent {
    Deed deed;
    int detail = 0;
    /// How often the player did it. For SpentGold and EarnedSilver, the amount; for GotCard, the number of
    /// copies.
    int times = 1;
};

/// Returns how often the player has done this since he began to play. Only deeds whose `DeedEvent::detail` is
/// between `minDetail` and `maxDetail` count.
int timesDone(Player& player, Deed deed, int minDetail = 0, int maxDetail = INT_MAX);

/// A function that returns the player's progress. Tables of tasks and achievements contain such functions.
using ProgressFunction = std::function<int(Player& player)>;
/// Returns a function that calls timesDone().
ProgressFunction timesDoneFunction(Deed deed, int minDetail = 0, int maxDetail = INT_MAX);
/// A ProgressFunction for goals that depend on the player's level.
int levelOf(Player& player);

}  // namespace localserver
