/*
 * Simulates a player's sittings: play() repeats nextDeed() until the played minutes reach the end
 * that it has set. A deed claims rewards, looks after sweeps, free packs and equipment, tries a
 * dungeon, and then goes on with the campaign or looks for stamina. A defeat there leads to
 * improve(), which turns experience, silver and gold into strength. The choices are made here,
 * while virtual methods such as fight() and sweep() carry them out. Time passes through spend(),
 * which moves both `minutes` and the server's clock, so a sitting only ends if the deeds lead to
 * it.
 */
#include "game/sensible/Sensible.h"

#include <iostream>
#include <set>
#include <sstream>

#include "engine/core/Chance.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/common/CardEvoGropressData.h"
#include "game/records/common/ItemData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Fighters.h"
#include "localserver/battle/Unwatched.h"
#include "localserver/campaign/Stages.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/rooms/Spoils.h"

using namespace localserver;
using game::DataManager;

namespace {

// Stage ids are consecutive, so 162070 - 162001 + 1 gives 70 stages, and a subtraction turns an id
// into a count.
constexpr int FIRST_STAGE = 162001, LAST_STAGE = 162070, STAGES = LAST_STAGE - FIRST_STAGE + 1,
              STAGES_A_CHAPTER = 7;
/// The first number is the time for a turn of one side, including what the player watches. The second is the
/// time for the way to the battle and back, including dialogues.
constexpr double MINUTES_A_TURN = 0.12, MINUTES_AROUND_A_FIGHT = 0.6;
/// The player looks around in every new building.
constexpr double MINUTES_IN_A_NEW_HOUSE = 1;
constexpr int DUNGEONS_A_DAY = 3, ERRANDS_AT_ONCE = 2;
/// After this number of defeats by the same enemy, the player does something else first.
constexpr int PATIENCE = 3;
// startSweep() leaves at least this much stamina.
constexpr int STAMINA_FOR_FIGHTS = 16;
/// After this time, something new may be possible, for example because a sweep has ended.
constexpr double IDLE_MINUTES = 5;
// The grades of a hero have consecutive card ids, so the first grade is the last id minus 9.
constexpr int GRADES = 10;
// PACK_SILVER is also the amount at which forge() stops. RESERVE is the silver that must be there
// for a further pack after the first.
constexpr int PACK_SILVER = 5000, RESERVE = 40000, RICH = 100000, PACKS_AT_ONCE = 10, PACK_GOLD = 280,
              GOLD_FOR_WISHES = 900;

// Gives the chapter, counted from 1, and the stages won in it: 10 stages give "2-3". A finished
// chapter shows as the start of the next, so 7 stages give "2-0" and all 70 give "11-0".
std::string placeOf(int stages) {
    return std::to_string(stages / STAGES_A_CHAPTER + 1) + "-" + std::to_string(stages % STAGES_A_CHAPTER);
}

}  // namespace

// `beaten` is read as a stage id, so 162010 gives 10. A value of 0 would give a negative count,
// which is raised to 0.
int Sensible::stagesWon() {
    return std::max(0, self().own("campaign")["beaten"].toInt() - FIRST_STAGE + 1);
}

bool Sensible::hasWonCampaign() {
    return stagesWon() == STAGES;
}

// `time` is in minutes, but the server's clock shift is in seconds.
void Sensible::spend(double time) {
    minutes += time;
    world().switches.clockShift += time * 60;
    // emplace() succeeds once for a level, so houses that open at the same level cost one extra
    // minute together. The minute is stored without its fraction.
    const auto open = [this](int from) {
        if (level() >= from && reached.emplace(from, static_cast<int>(minutes)).second)
            minutes += MINUTES_IN_A_NEW_HOUSE;
    };
    for (const game::OpenLevel& house : game::OPEN_LEVELS)
        open(house.level);
    for (const auto& [id, dungeon] : DataManager::copyMap)
        open(dungeon->level);
}

// Fights the battle at once and charges the time that watching it would take. With 20 turns in the
// report, that is 0.6 + 20 * 0.12 = 3 minutes.
bool Sensible::decideFight(const Fighter& own, const Fighter& enemy) {
    Report report;
    const bool wins = fightUnwatched(own, enemy, engine::chance()(), "", &report) == 1;
    const std::size_t turns =
        std::ranges::count(report, game::BattlePushCmd::BATTLE_LIST, &Report::value_type::first);
    spend(MINUTES_AROUND_A_FIGHT + MINUTES_A_TURN * static_cast<double>(turns));
    countFight(wins);
    return wins;
}

void Sensible::countFight(bool wins) {
    ++fights;
    lost += !wins;
}

// Moves the clock to 19:40 on the next day. At 23:00 that is 1440 + 1180 - 1380 = 1240 minutes.
// `minutes` stays as it is, because the night is not playing time.
void Sensible::rest() {
    constexpr int DAY = 24 * 60;
    world().switches.clockShift += (DAY + COMES_AT - world().minutesOfDay()) * 60;
    signInAgain();
}

// The last deed may run past the end, since the time is checked between deeds and not within them.
// Defeats and hard dungeons are forgotten, so each sitting tries them afresh.
void Sensible::play(double length) {
    untilMinute = minutes + length;
    defeats = 0;
    tooHard.clear();
    beginDay();
    while (minutes < untilMinute)
        nextDeed();
}

void Sensible::nextDeed() {
    claim();
    // 0 means that no sweep is running. The finished sweep must be collected and reset before
    // startSweep(), which does nothing while `sweptUntil` is set.
    if (sweptUntil > 0 && minutes >= sweptUntil) {
        collectSweep();
        sweptUntil = 0;
    }
    startSweep();
    tryFreePacks();
    dress();
    if (self().number("silver") > RICH)
        improve();
    tryDungeon();
    // The condition does the work: runErrand() comes last in it, so no errand starts once the
    // limit or the end of the sitting is reached.
    for (int errands = 0; errands < ERRANDS_AT_ONCE && minutes < untilMinute && runErrand(); ++errands) {
    }
    if (minutes >= untilMinute)
        return;
    if (self().number("order") < game::Stamina::A_FIGHT)
        findStamina();
    else
        campaign();
}

// Tries the next stage until three defeats in a row. The other branch then sets the defeats back
// to 0, so the stage gets new attempts after some strengthening.
void Sensible::campaign() {
    const int last = FIRST_STAGE + stagesWon() - 1;
    // The comparison with LAST_STAGE must come first, so that no stage after the last one is
    // looked up.
    const bool isNextOpen = last < LAST_STAGE && isOpen(self(), *stageOf(last + 1));
    if (isNextOpen && defeats < PATIENCE) {
        const bool wins = fight(last + 1);
        defeats = wins ? 0 : defeats + 1;
        if (!wins)
            improve();
    } else {
        // The player can't win the next mission yet, or its map is still closed.
        if (level() < game::Sweep::LEVEL)
            fight(last);
        else if (!runErrand())
            wait();
        improve();
        defeats = 0;
    }
}

// A sweep runs while the player does other things. It leaves him some stamina for them.
void Sensible::startSweep() {
    // With less stamina than the reserve, `spare` is negative and `count` stays below 1, so no
    // sweep starts.
    const int spare = self().number("order") - STAMINA_FOR_FIGHTS;
    const int count = std::min(spare / game::Stamina::A_FIGHT, game::Sweep::MOST);
    if (level() < game::Sweep::LEVEL || sweptUntil > 0 || count < 1)
        return;
    sweep(FIRST_STAGE + stagesWon() - 1, count);
    sweptUntil = minutes + count * game::Sweep::SECONDS / 60.0;
}

// Tries the sources in this order and stops at the first that works. He waits only if all three
// fail.
void Sensible::findStamina() {
    if (!eat() && !buyStamina() && !runErrand())
        wait();
}

void Sensible::wait() {
    idle += IDLE_MINUTES;
    spend(IDLE_MINUTES);
}

// The first victory in each dungeon brings a piece of equipment, so the player does not leave out any
// dungeon.
void Sensible::tryDungeon() {
    const int most = hasWonCampaign() ? MOST_RUNS : DUNGEONS_A_DAY;
    if (level() < game::openLevel("副本") || runsToday(world(), self()) >= most)
        return;
    // Takes the first dungeon that he has not won yet. If he has won all that he can enter, the
    // last one in the map remains. 0 means that there is none.
    int next = 0;
    for (const auto& [id, row] : DataManager::copyMap) {
        if (row->level > level() || tooHard.contains(id))
            continue;
        next = id;
        if (timesDone(self(), Deed::WonDungeon, id, id) == 0)
            break;
    }
    if (next != 0 && !visitDungeon(next))
        tooHard.insert(next);
}

// The time of the next free pack is kept under "silverFreeAt" or "goldFreeAt", in seconds on the
// server's clock.
void Sensible::tryFreePacks() {
    const auto freeAt = [&](const char* currency) {
        return self().own("packs")[std::string(currency) + "FreeAt"].toInt();
    };
    for (const auto& [pack, currency] : {std::pair(SILVER_PACK, "silver"), {GOLD_PACK, "gold"}})
        if (freeAt(currency) <= secondsNow(world()) && openPack(pack))
            fillDeck();
}

// The result looks like {"minutes": 75.5, "reached": [[5, 12], [8, 30]]}, with pairs of level and
// minute. takeCount() reads the same form.
Value Sensible::keepCount() const {
    Value kept = Value::object({{"minutes", minutes}, {"reached", Value::array()}});
    for (const auto& [house, minute] : reached)
        kept["reached"].append(Value::array({house, minute}));
    return kept;
}

void Sensible::takeCount(const Value& kept) {
    minutes = kept["minutes"].toReal();
    for (const Value& one : kept["reached"])
        reached[one[0].toInt()] = one[1].toInt();
}

// How the player becomes stronger ---------------------------------------------------------------------------

// The experience that is still missing until the player can demonize one of his heroes.
int Sensible::owedToDemon() {
    // Walks down from the last grade to the best card he owns and adds up the upgrades between. If
    // the last id is 110 and he has 107, these are the costs of 109, 108 and 107. The smallest sum
    // of all heroes counts.
    int least = INT_MAX;
    for (const auto& [last, recipe] : DataManager::magicCardMap) {
        int owed = 0;
        for (int card = last; card > last - GRADES + 1 && self().cards(card) == 0; --card)
            owed += DataManager::getCardEvoGropressByID(card - 1)->need_exp;
        least = std::min(least, owed);
    }
    return least;
}

void Sensible::improve() {
    // When the campaign is won, the player saves the experience for his first demonized hero.
    const int owed = hasWonCampaign() && timesDone(self(), Deed::AwakenedCard) == 0 ? owedToDemon() : -1;
    // -1 means that he is not saving. 0 still counts as saving: the experience is complete, but no
    // card is awakened yet.
    const bool isSaving = owed >= 0;
    const bool isRich = self().number("silver") > RICH + RESERVE;
    // The operator | runs both of its sides, where || would skip the rest after the first success.
    const bool isBetter =
        dress() | raiseCards(std::max(0, owed)) | ((!isSaving || isRich) && (forge() | spendSilver()));
    spend(isBetter ? 1.5 : 0.2);
}

// Both loops share `packs`, so at most ten are opened in all. The first pack has a low limit,
// later ones a higher one. After a gold pack, even the first silver pack needs 40000 silver.
bool Sensible::spendSilver() {
    int packs = 0;
    while (packs < PACKS_AT_ONCE && self().number("gold") > (packs == 0 ? 0 : GOLD_FOR_WISHES) + PACK_GOLD &&
           openPack(GOLD_PACK))
        ++packs;
    while (packs < PACKS_AT_ONCE && self().number("silver") >= (packs == 0 ? PACK_SILVER : RESERVE) &&
           openPack(SILVER_PACK))
        ++packs;
    if (packs > 0)
        fillDeck();
    return packs > 0;
}

bool Sensible::dress() {
    bool isBetter = false;
    // Goes through a copy of the list, because wear() may change the bag. The worn piece is looked
    // up anew for each candidate, so a later one must beat what was just put on.
    for (const Value& piece : std::vector(Bag(self()).entries().items())) {
        const int place = piece["equip_type"].toInt();
        if (place == 0 || isWorn(piece))
            continue;
        const auto kind = DataManager::getItemByID(piece["item_id"].toInt());
        const Value worn = Bag(self()).worn(place);
        const int quality = worn.isNone() ? 0 : DataManager::getItemByID(worn["item_id"].toInt())->quality;
        if (kind->use_level > level() || kind->quality <= quality)
            continue;
        wear(piece);
        isBetter = true;
    }
    return isBetter;
}

// Strengthens the worn piece with the lowest level first, until the silver is used up.
bool Sensible::forge() {
    if (level() < game::openLevel("铁匠铺"))
        return false;
    bool isBetter = false;
    // Pieces that did not gain a level are left out for the rest of this call. Without this, the
    // same lowest piece would be chosen for every stroke.
    std::set<int> stuck;
    const Bag bag(self());
    for (int stroke = 0; stroke < 30 && self().number("silver") > PACK_SILVER; ++stroke) {
        Value lowest;
        for (const Value& piece : bag.entries())
            if (isWorn(piece) && !stuck.contains(piece["tid"].toInt()) &&
                (lowest.isNone() || piece["intensifyLv"].toInt() < lowest["intensifyLv"].toInt()))
                lowest = piece;
        if (lowest.isNone() || lowest["intensifyLv"].toInt() >= level())
            return isBetter;
        // Progress is read from `lowest` after the stroke, so strengthen() must change the record
        // that it refers to.
        const int before = lowest["intensifyLv"].toInt();
        // Every tenth level needs a second piece of the same kind.
        if (before == 0 || before % 10 != 0 || bag.count(lowest["item_id"].toInt()) > 0)
            strengthen(lowest);
        if (lowest["intensifyLv"].toInt() > before)
            isBetter = true;
        else
            stuck.insert(lowest["tid"].toInt());
    }
    return isBetter;
}

// Upgrades the cards of the deck, the cheapest upgrade first. Spells are not upgraded. `saved` is the
// experience that must remain.
bool Sensible::raiseCards(int saved) {
    if (level() < game::openLevel("卡牌进化"))
        return false;
    dissolveSpares();
    bool isBetter = false;
    for (int step = 0; step < 20; ++step) {
        // The + 1 belongs to the strict comparison below. With 500 in the pool and 200 saved, the
        // limit is 301, so an upgrade for 300 is still possible. If more is saved than there is,
        // nothing is cheap enough.
        int cheapest = 0, price = self().own("alchemy")["pool"].toInt() - saved + 1;
        for (const int card : cardsInUse(self()))
            if (const auto next = DataManager::getCardEvoGropressByID(card);
                next && next->next_cid && next->need_exp < price &&
                !DataManager::getCardByID(card)->isSkill) {
                price = next->need_exp;
                cheapest = card;
            }
        if (!cheapest || !upgrade(cheapest))
            break;
        isBetter = true;
    }
    return isBetter;
}

// The counters start again after each line, so they cover the time since the last one. The played
// minutes are a running total.
void Sensible::write(const std::string& day) {
    const auto purse = [&](const char* field) { return self().number(field); };
    std::ostringstream line;
    line << day << ": " << static_cast<int>(minutes) << " min, level " << level() << ", won "
         << placeOf(stagesWon()) << ", power " << deckInUse(self())["battle_num"].toInt() << ", life "
         << generalOf(self())["hp"].toInt() << ", silver " << purse("silver") << ", gold " << purse("gold")
         << ", diamonds " << purse("gold_ticket") << ", honour " << purse("sum_score") << ", medals "
         << purse("medal") << ", stamina " << purse("order") << ", experience for cards "
         << self().own("alchemy")["pool"].toInt() << ", bag " << self().number("bag_num") - Bag(self()).room()
         << "/" << self().number("bag_num") << ", letters " << Mailbox(self()).letters().size() << "; "
         << fights << " fights, " << lost << " lost, " << idle << " min idle";
    for (const auto& [what, times] : used)
        line << ", " << what << " " << times;
    std::cout << line.str() << std::endl;
    used.clear();
    fights = lost = 0;
    idle = 0;
}
