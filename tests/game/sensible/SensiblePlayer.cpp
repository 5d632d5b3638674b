/*
 * Decides what a simulated player does, minute by minute, for as long as play() is told.
 * doNextAction() collects what is ready, keeps a sweep running, tries a dungeon and some other
 * features, and then either fights in the campaign or looks for stamina. Lost missions lead to
 * improveStrength(), which works on equipment, cards and packs. Facts come from the server's
 * player data and the game's tables, and a subclass performs the actions. passMinutes() links the
 * two clocks, the played minutes and the server's time, and so brings the end of play() nearer.
 */
#include "game/sensible/SensiblePlayer.h"

#include <iostream>
#include <set>
#include <sstream>

#include "engine/core/RandomGenerator.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/common/CardEvoGropressData.h"
#include "game/records/common/ItemData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Calendar.h"
#include "localserver/battle/AutomaticFight.h"
#include "localserver/battle/Fighters.h"
#include "localserver/campaign/Missions.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/rooms/DungeonRewards.h"

using namespace localserver;
using game::DataManager;

namespace {

// The ids have no gaps, so the number of missions is 162070 - 162001 + 1 = 70, and missionsWon()
// can count by subtracting.
constexpr int FIRST_MISSION = 162001, LAST_MISSION = 162070, MISSIONS = LAST_MISSION - FIRST_MISSION + 1,
              MISSIONS_PER_CHAPTER = 7;
/// The first number is the time for a turn of one side, including what the player watches. The second is the
/// time for the way to the battle and back, including dialogues.
constexpr double MINUTES_PER_TURN = 0.12, MINUTES_AROUND_A_FIGHT = 0.6;
/// The player looks around in every new building.
constexpr double MINUTES_IN_A_NEW_HOUSE = 1;
constexpr int DUNGEONS_PER_DAY = 3, VISITS_AT_ONCE = 2;
/// After this number of defeats by the same enemy, the player does something else first.
constexpr int MAX_DEFEATS = 3;
// This stamina is kept back when a sweep is started.
constexpr int STAMINA_FOR_FIGHTS = 16;
/// After this time, something new may be possible, for example because a sweep has ended.
constexpr double WAIT_MINUTES = 5;
// A hero's cards have consecutive ids, one for each grade, so the final id minus 9 is the first
// grade.
constexpr int GRADE_COUNT = 10;
// SILVER_RESERVE is the silver needed for each pack after the first, and it also raises the limit
// in improveStrength() to 140000. strengthenWornPieces() stops at SILVER_PACK_PRICE.
constexpr int SILVER_PACK_PRICE = 5000, SILVER_RESERVE = 40000, MUCH_SILVER = 100000, MAX_PACKS = 10,
              GOLD_PACK_PRICE = 280, GOLD_FOR_WISHES = 900;

// Chapters count from 1, and the second number is the missions won in the chapter. 10 missions
// give "2-3", 7 give "2-0", and the complete campaign gives "11-0".
std::string chapterAndMission(int missions) {
    return std::to_string(missions / MISSIONS_PER_CHAPTER + 1) + "-" +
           std::to_string(missions % MISSIONS_PER_CHAPTER);
}

}  // namespace

// Converts the id in `beaten` into a count: 162001 gives 1, and 162070 gives 70. Anything below
// the first id counts as no victory.
int SensiblePlayer::missionsWon() {
    return std::max(0, serverPlayer().own("campaign")["beaten"].toInt() - FIRST_MISSION + 1);
}

bool SensiblePlayer::hasWonCampaign() {
    return missionsWon() == MISSIONS;
}

// Takes minutes, while the server's shift is in seconds. It also notes what the player's level has
// opened, so a rise in level is recorded the next time that time passes.
void SensiblePlayer::passMinutes(double minutes) {
    minutesPlayed_ += minutes;
    gameServer().switches.clockShiftSeconds += minutes * 60;
    // The level is the key, and emplace() does not replace an entry. So the first minute is kept,
    // and features with the same level cost one extra minute together.
    const auto recordOpening = [this](int from) {
        if (level() >= from && milestones_.emplace(from, static_cast<int>(minutesPlayed_)).second)
            minutesPlayed_ += MINUTES_IN_A_NEW_HOUSE;
    };
    for (const game::OpenLevel& house : game::OPEN_LEVELS)
        recordOpening(house.level);
    for (const auto& [id, dungeon] : DataManager::copyMap)
        recordOpening(dungeon->level);
}

// Runs the whole battle without a pause and then lets the time pass that the player would have
// watched. A report with 10 turns takes 0.6 + 10 * 0.12 = 1.8 minutes. The result 1 of the fight
// means that `own` has won.
bool SensiblePlayer::calculateFight(const Fighter& own, const Fighter& enemy) {
    Report report;
    const bool wins = runAutomaticFight(own, enemy, engine::randomGenerator()(), "", &report) == 1;
    const std::size_t turns =
        std::ranges::count(report, game::BattlePushCmd::BATTLE_LIST, &Report::value_type::first);
    passMinutes(MINUTES_AROUND_A_FIGHT + MINUTES_PER_TURN * static_cast<double>(turns));
    countFight(wins);
    return wins;
}

void SensiblePlayer::countFight(bool wins) {
    ++fights;
    lostFights += !wins;
}

// Adds the rest of today and the time until 19:40 tomorrow. At 22:00 this is 1440 + 1180 - 1320 =
// 1300 minutes. The played minutes don't change, so the night does not count as playing.
void SensiblePlayer::continueNextEvening() {
    constexpr int DAY = 24 * 60;
    gameServer().switches.clockShiftSeconds += (DAY + ARRIVAL_MINUTE - gameServer().minutesOfDay()) * 60;
    signInAgain();
}

// The end is relative to the minutes played so far, so several calls add up. An action that has
// begun is finished, even if it goes beyond the end. The loop relies on actions that pass time.
void SensiblePlayer::play(double minutes) {
    endMinute = minutesPlayed_ + minutes;
    defeats = 0;
    lostDungeons.clear();
    claimDailyRewards();
    while (minutesPlayed_ < endMinute)
        doNextAction();
}

void SensiblePlayer::doNextAction() {
    claimRewards();
    // An end minute of 0 stands for no sweep. Collecting comes before startSweep(), because a new
    // sweep can't start until this value is 0 again.
    if (sweepEndMinute > 0 && minutesPlayed_ >= sweepEndMinute) {
        collectSweep();
        sweepEndMinute = 0;
    }
    startSweep();
    tryFreePacks();
    wearBetterPieces();
    // With this much silver, he spends some without waiting for a defeat.
    if (serverPlayer().number("silver") > MUCH_SILVER)
        improveStrength();
    tryDungeon();
    // The body is empty because the visit is part of the condition. It is tested last, so a visit
    // is not made when the time is over.
    for (int visits = 0; visits < VISITS_AT_ONCE && minutesPlayed_ < endMinute && visitNextFeature();
         ++visits) {
    }
    if (minutesPlayed_ >= endMinute)
        return;
    if (serverPlayer().number("order") < game::StaminaRules::PER_FIGHT)
        findStamina();
    else
        continueCampaign();
}

// A victory sets the defeats to 0, and a defeat adds one. After the third in a row, the player
// turns to something else once, and then the count starts again.
void SensiblePlayer::continueCampaign() {
    const int lastWon = FIRST_MISSION + missionsWon() - 1;
    // After the last mission there is no next one to look up, so the comparison must stay in front
    // of missionById().
    const bool isNextOpen =
        lastWon < LAST_MISSION && isMissionOpen(serverPlayer(), *missionById(lastWon + 1));
    if (isNextOpen && defeats < MAX_DEFEATS) {
        const bool wins = fight(lastWon + 1);
        defeats = wins ? 0 : defeats + 1;
        if (!wins)
            improveStrength();
    } else {
        // The player can't win the next mission yet, or its map is still closed.
        if (level() < game::SweepRules::MIN_PLAYER_LEVEL)
            fight(lastWon);
        else if (!visitNextFeature())
            waitForChange();
        improveStrength();
        defeats = 0;
    }
}

// A sweep runs while the player does other things. It leaves him some stamina for them.
void SensiblePlayer::startSweep() {
    const int spare = serverPlayer().number("order") - STAMINA_FOR_FIGHTS;
    // The division rounds down, so stamina for less than one fight gives no sweep. The same holds
    // if the stamina is below the amount kept back.
    const int count = std::min(spare / game::StaminaRules::PER_FIGHT, game::SweepRules::MAX_SWEEPS);
    if (level() < game::SweepRules::MIN_PLAYER_LEVEL || sweepEndMinute > 0 || count < 1)
        return;
    sweep(FIRST_MISSION + missionsWon() - 1, count);
    // The end is in played minutes, not in the server's time. Dividing by 60.0 keeps the fraction:
    // 90 seconds are 1.5 minutes.
    sweepEndMinute = minutesPlayed_ + count * game::SweepRules::SECONDS_PER_SWEEP / 60.0;
}

// Each source is tried only if the one before it has failed, so a meal is preferred to buying
// stamina.
void SensiblePlayer::findStamina() {
    if (!eatMeal() && !buyStamina() && !visitNextFeature())
        waitForChange();
}

void SensiblePlayer::waitForChange() {
    idleMinutes += WAIT_MINUTES;
    passMinutes(WAIT_MINUTES);
}

// The first victory in each dungeon brings a piece of equipment, so the player does not leave out any
// dungeon.
void SensiblePlayer::tryDungeon() {
    const int maxRuns = hasWonCampaign() ? MAX_RUNS_PER_DAY : DUNGEONS_PER_DAY;
    if (level() < game::requiredLevel("副本") || runsToday(gameServer(), serverPlayer()) >= maxRuns)
        return;
    // An unwon dungeon ends the search at once. Otherwise each suitable id replaces the one
    // before, and the last of them is repeated. 0 stands for no dungeon. A lost one is left out
    // until the next call of play().
    int nextDungeon = 0;
    for (const auto& [id, row] : DataManager::copyMap) {
        if (row->level > level() || lostDungeons.contains(id))
            continue;
        nextDungeon = id;
        if (timesDone(serverPlayer(), Deed::WonDungeon, id, id) == 0)
            break;
    }
    if (nextDungeon != 0 && !visitDungeon(nextDungeon))
        lostDungeons.insert(nextDungeon);
}

// openPack() is only reached when the free time has come. The deck is filled after each opened
// pack, so that new cards can be used.
void SensiblePlayer::tryFreePacks() {
    const auto freeAt = [&](const char* currency) {
        return serverPlayer().own("packs")[std::string(currency) + "FreeAt"].toInt();
    };
    for (const auto& [pack, currency] : {std::pair(SILVER_PACK, "silver"), {GOLD_PACK, "gold"}})
        if (freeAt(currency) <= secondsNow(gameServer()) && openPack(pack))
            fillDeck();
}

// Stores each milestone as a pair of level and minute, for example [8, 30]. restoreTimes() depends
// on this order and on the two keys.
Value SensiblePlayer::savedTimes() const {
    Value saved = {{"minutes", minutesPlayed_}, {"reached", Value::array()}};
    for (const auto& [house, minute] : milestones_)
        saved["reached"].append(Value::array({house, minute}));
    return saved;
}

void SensiblePlayer::restoreTimes(const Value& saved) {
    minutesPlayed_ = saved["minutes"].toReal();
    for (const Value& milestone : saved["reached"])
        milestones_[milestone[0].toInt()] = milestone[1].toInt();
}

// How the player becomes stronger ---------------------------------------------------------------------------

// The experience that is still missing until the player can demonize one of his heroes.
int SensiblePlayer::experienceMissingForDemon() {
    // For each hero, adds the costs of the grades between the best card that the player has and
    // the final one. With the final id 110 and card 108 in his possession, these are the costs of
    // 109 and 108. The hero with the smallest sum decides. A hero whose final card he has gives 0.
    int leastMissing = INT_MAX;
    for (const auto& [finalGrade, recipe] : DataManager::magicCardMap) {
        int missing = 0;
        for (int card = finalGrade;
             card > finalGrade - GRADE_COUNT + 1 && serverPlayer().cardCount(card) == 0; --card)
            missing += DataManager::getCardEvoGropressByID(card - 1)->need_exp;
        leastMissing = std::min(leastMissing, missing);
    }
    return leastMissing;
}

// 0 and -1 differ here: 0 means that enough experience was already spent on a final card, but he
// is still saving. -1 means that nothing is reserved. While he saves, equipment and packs must
// wait until he has more than 140000 silver.
void SensiblePlayer::improveStrength() {
    // When the campaign is won, the player saves the experience for his first demonized hero.
    const int reserved = hasWonCampaign() && timesDone(serverPlayer(), Deed::AwakenedCard) == 0
                             ? experienceMissingForDemon()
                             : -1;
    const bool isSaving = reserved >= 0;
    const bool isRich = serverPlayer().number("silver") > MUCH_SILVER + SILVER_RESERVE;
    // Do each of them, also if an earlier one has succeeded.
    bool isBetter = wearBetterPieces();
    isBetter |= upgradeDeck(std::max(0, reserved));
    if (!isSaving || isRich) {
        isBetter |= strengthenWornPieces();
        isBetter |= buyPacks();
    }
    // Some time passes even if nothing has improved, so play() still comes closer to its end.
    passMinutes(isBetter ? 1.5 : 0.2);
}

// The count goes on from gold to silver packs, which limits both together to ten. It also sets the
// price limit: the first pack needs more than 280 gold or at least 5000 silver, any later one more
// than 1180 gold or at least 40000 silver.
bool SensiblePlayer::buyPacks() {
    int packs = 0;
    while (packs < MAX_PACKS &&
           serverPlayer().number("gold") > (packs == 0 ? 0 : GOLD_FOR_WISHES) + GOLD_PACK_PRICE &&
           openPack(GOLD_PACK))
        ++packs;
    while (packs < MAX_PACKS &&
           serverPlayer().number("silver") >= (packs == 0 ? SILVER_PACK_PRICE : SILVER_RESERVE) &&
           openPack(SILVER_PACK))
        ++packs;
    if (packs > 0)
        fillDeck();
    return packs > 0;
}

bool SensiblePlayer::wearBetterPieces() {
    bool isBetter = false;
    // The list is copied first, since wearing a piece may change the bag during the loop.
    for (const Value& piece : std::vector(Bag(serverPlayer()).entries().items())) {
        const int slot = piece["equip_type"].toInt();
        if (slot == 0 || isWorn(piece))
            continue;
        const auto kind = DataManager::getItemByID(piece["item_id"].toInt());
        // Asks again for each piece, because an earlier step may have filled the slot. An empty
        // slot has quality 0, and equal quality is no reason to change.
        const Value worn = Bag(serverPlayer()).wornItem(slot);
        const int quality = worn.isNone() ? 0 : DataManager::getItemByID(worn["item_id"].toInt())->quality;
        if (kind->use_level > level() || kind->quality <= quality)
            continue;
        wearPiece(piece);
        isBetter = true;
    }
    return isBetter;
}

// Strengthens the worn piece with the lowest level first, until little silver is left.
bool SensiblePlayer::strengthenWornPieces() {
    if (level() < game::requiredLevel("铁匠铺"))
        return false;
    bool isBetter = false;
    // Holds the `tid` of pieces whose level did not rise, so that the next attempt chooses another
    // one. It is forgotten at the end of the call, so they get a new chance later.
    std::set<int> failedPieces;
    const Bag bag(serverPlayer());
    for (int attempt = 0; attempt < 30 && serverPlayer().number("silver") > SILVER_PACK_PRICE; ++attempt) {
        Value lowest;
        for (const Value& piece : bag.entries())
            if (isWorn(piece) && !failedPieces.contains(piece["tid"].toInt()) &&
                (lowest.isNone() || piece["intensifyLv"].toInt() < lowest["intensifyLv"].toInt()))
                lowest = piece;
        // A piece can't pass the player's level here. If the lowest one has reached it, the others
        // have too, apart from those that failed.
        if (lowest.isNone() || lowest["intensifyLv"].toInt() >= level())
            return isBetter;
        const int levelBefore = lowest["intensifyLv"].toInt();
        // Every tenth level needs a second piece of the same kind.
        if (levelBefore == 0 || levelBefore % 10 != 0 || bag.count(lowest["item_id"].toInt()) > 0)
            strengthenPiece(lowest);
        // The level is read again through `lowest`, so strengthenPiece() must change that same
        // record for the attempt to count.
        if (lowest["intensifyLv"].toInt() > levelBefore)
            isBetter = true;
        else
            failedPieces.insert(lowest["tid"].toInt());
    }
    return isBetter;
}

// Upgrades the cards of the deck, the cheapest upgrade first. Spells are not upgraded. `reservedExperience`
// is the experience that must remain.
bool SensiblePlayer::upgradeDeck(int reservedExperience) {
    if (level() < game::requiredLevel("卡牌进化"))
        return false;
    decomposeSpareCards();
    bool isBetter = false;
    for (int step = 0; step < 20; ++step) {
        // The price starts one above what may be spent, because the test below is strict. With 800
        // in the pool and 300 reserved it is 501, so an upgrade for exactly 500 is allowed. Each
        // step reads the pool and the deck again.
        int cheapest = 0, price = serverPlayer().own("alchemy")["pool"].toInt() - reservedExperience + 1;
        for (const int card : battleCardsInUse(serverPlayer()))
            if (const auto next = DataManager::getCardEvoGropressByID(card);
                next && next->next_cid && next->need_exp < price &&
                !DataManager::getCardByID(card)->isSkill) {
                price = next->need_exp;
                cheapest = card;
            }
        if (!cheapest || !upgradeCard(cheapest))
            break;
        isBetter = true;
    }
    return isBetter;
}

// The fights, idle minutes and feature uses are cleared after printing, so each line shows only
// what is new. The other values are the state at this moment.
void SensiblePlayer::printProgress(const std::string& day) {
    const auto amount = [&](const char* field) { return serverPlayer().number(field); };
    std::ostringstream line;
    line << day << ": " << static_cast<int>(minutesPlayed_) << " min, level " << level() << ", won "
         << chapterAndMission(missionsWon()) << ", power " << deckInUse(serverPlayer())["battle_num"].toInt()
         << ", life " << generalInfoOf(serverPlayer())["hp"].toInt() << ", silver " << amount("silver")
         << ", gold " << amount("gold") << ", diamonds " << amount("gold_ticket") << ", honour "
         << amount("sum_score") << ", medals " << amount("medal") << ", stamina " << amount("order")
         << ", experience for cards " << serverPlayer().own("alchemy")["pool"].toInt() << ", bag "
         << serverPlayer().number("bag_num") - Bag(serverPlayer()).freeSlots() << "/"
         << serverPlayer().number("bag_num") << ", letters " << Mailbox(serverPlayer()).letters().size()
         << "; " << fights << " fights, " << lostFights << " lost, " << idleMinutes << " min idle";
    for (const auto& [feature, times] : useCounts)
        line << ", " << feature << " " << times;
    std::cout << line.str() << std::endl;
    useCounts.clear();
    fights = lostFights = 0;
    idleMinutes = 0;
}
