/*
 * Keeps the player's state in the sky city and talks to the server about it. Nearly every action
 * ends in a new "openSkyCity" request, whose reply leads to the list of areas, to the current area
 * or to a failure event. Fights and sweeps run through two separate FightStarter objects. A sweep
 * has two results, the reply and the rewards, which are brought together in showSweepRewards().
 */
#include "game/modules/skyCity/SkyCityModel.h"

#include "engine/core/Event.h"
#include "engine/time/Clock.h"
#include "game/base/Notices.h"
#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/records/battle/BattleSkyCityRewardData.h"
#include "game/records/common/UserData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::skyCity {

namespace {

constexpr int FIGHT_SCENE_ID = 3112;
/// A sweep can bring different items. The list of its rewards shows this one for all of them.
constexpr int SWEEP_ITEM_ID = Item::SWEEP_INSIGNIA;

Ref<SkyAwardData> makeAward(std::string_view type, int id, int number) {
    const auto award = make<SkyAwardData>();
    award->type = type;
    award->id = id;
    award->num = number;
    return award;
}

// Turns a server entry into a floor with its enemies and its possible rewards. The floor number
// comes from the caller, who counts the entries.
Ref<SkyLevelData> readFloor(const Value& entry, int floorNumber) {
    const auto floor = make<SkyLevelData>();
    floor->fill(entry);
    floor->no = floorNumber;
    for (const Value& card : entry["card_desc"]) {
        floor->cardArr.push_back(makeAward("card", card.toInt(), 0));
        // Each card carries the state of its floor, so that its cell can tell by itself whether to
        // hide the enemy. The floor must therefore be filled before this loop.
        floor->cardArr.back()->flag = floor->proc_flag;
    }
    auto& rewards = floor->awardArr;
    if (const int exp = entry["exp"].toInt(); exp > 0)
        rewards.push_back(makeAward("E", 0, exp));
    if (const int silver = entry["silver"].toInt(); silver > 0)
        rewards.push_back(makeAward("S", 0, silver));
    // The position matters: the first extra award counts only if it is an item, the second only if
    // it is medals. Neither gets an amount here, and the cell shows a fixed text in place of a
    // number.
    const Value extra = entry["ext_award"];
    if (extra[0]["award_type"].toInt() == BattleSkyCityRewardData::ITEM)
        rewards.push_back(makeAward("item", extra[0]["award_id"].toInt(), 0));
    if (extra[1]["award_type"].toInt() == BattleSkyCityRewardData::MEDALS)
        rewards.push_back(makeAward("H", 0, 0));
    return floor;
}

}  // namespace

void SkyCityModel::initialize() {
    using Cmd = SkyCityCmd;
    // Shared by the services that change the player's state. "openFight" goes without the reload
    // option, because onFightReply() and onFightFinished() request the progress themselves.
    const ServiceOptions changeServiceOptions{.dropsRepeats = true, .reloadService = "openSkyCity"};
    addService("openSkyCity", Cmd::OPEN_SKYTOWER, &SkyCityModel::onProgressLoaded);
    addService("openForceInfo", Cmd::OPEN_FORCEINFO, &SkyCityModel::onAreaEntered, changeServiceOptions);
    addService("openFight", Cmd::OPEN_FIGHT, &SkyCityModel::onFightReply, {.dropsRepeats = true});
    addRequest(
        "endFight", Cmd::END_FIGHT, [this] { request("openSkyCity"); }, changeServiceOptions);
    addRequest(
        "buyReborn", Cmd::BUG_REBORN, [this] { dispatch("buyRebornResult"); }, changeServiceOptions);
    addService("raids", Cmd::RAIDS_PROC, &SkyCityModel::onSweepReply, changeServiceOptions);
    fight->on("BattleFinish", this, &SkyCityModel::onFightFinished);
    sweepStarter->on("skyCityFinishCallback", this,
                     [this](Event& event) { raidsFinishCallback(event.data); });
}

void SkyCityModel::onProgressLoaded(const Reply& reply) {
    const auto info = reply.value.to<SkyInfoData>();
    // The reply is checked first, so a refusal is shown to the player even when there is no data
    // to read.
    if (!reply.acceptedOrShowRefusal() || !info)
        return dispatch("openSkyCityFailed");
    setFreeEntries(info->free_time);
    // The player counts as being in an area only if the area has an id other than 0 and at least
    // one floor. In all other cases he gets the list of areas.
    if (info->force_info && info->force_info->force_id != 0 && !info->force_info->force_list.isEmpty())
        return showArea(info->force_info);
    int areaNumber = 0;
    // Numbers the areas from 1 in the order in which the server sends them.
    for (const auto& area : info->army_info)
        area->num_id = ++areaNumber;
    dispatch("openSkyCityResult", info);
}

// The server has used a free entry for this area, or gold if there was none.
void SkyCityModel::onAreaEntered(const Reply& reply) {
    const auto area = reply.value.to<SkyForceData>();
    if (!reply.acceptedOrShowRefusal() || !area)
        return;
    // Counts the entry here, without loading the progress again: 2 becomes 1, and 0 stays 0.
    setFreeEntries(std::max(0, freeTime - 1));
    showArea(area);
}

void SkyCityModel::setFreeEntries(int freeEntries) {
    freeTime = freeEntries;
    // Keeps the flag in the user data in step with the count: 1 while a free entry is left,
    // otherwise 0.
    DataManager::userData->updateValue("sky_tower_flag", freeTime > 0 ? 1 : 0);
}

void SkyCityModel::showArea(const Ref<SkyForceData>& area) {
    int floorNumber = 0;
    area->levelInfo.clear();
    // The server's list starts with the lowest floor, but each floor is inserted at the front.
    // Three entries get the numbers 1, 2 and 3 and end up in the order 3, 2, 1, so front() is the
    // highest floor.
    for (const Value& entry : area->force_list)
        area->levelInfo.insert(area->levelInfo.begin(), readFloor(entry, ++floorNumber));
    highestFloorId = area->levelInfo.empty() ? 0 : area->levelInfo.front()->id;
    dispatch("openChallengeWinResult", area);
}

// Fights ----------------------------------------------------------------------------------------------------

void SkyCityModel::startFight(int floorId) {
    // The service drops repeated requests, but `cengID` would already have changed to a floor
    // other than the one being fought on.
    if (isWaiting("openFight"))
        return;
    cengID = floorId;
    fight->start({.sceneID = FIGHT_SCENE_ID}, *this, "openFight", {{"id", floorId}});
}

void SkyCityModel::onFightReply(const Reply& reply) {
    // A reply that the starter does not take up leads straight to a reload. Otherwise the reload
    // follows in onFightFinished().
    if (!fight->handleReply(reply))
        request("openSkyCity");
}

void SkyCityModel::onFightFinished(const Event& event) {
    // Only a victory on the highest floor brings the notice. The progress is loaded again after
    // every fight, won or lost.
    if (event.data.toText() == "win" && cengID == highestFloorId)
        after(1, this, [] { showNotice("skyCity_passAlert"); });
    request("openSkyCity");
}

// Sweeps ----------------------------------------------------------------------------------------------------

void SkyCityModel::sweep(int areaId) {
    // Without this check, a second tap would clear rewards that have arrived while the reply is
    // still awaited.
    if (isWaiting("raids"))
        return;
    // Both halves of the result start empty, so nothing left from an earlier sweep can be paired
    // with this one.
    sweepRewards.clear();
    isSweepAccepted = false;
    sweepStarter->start({}, *this, "raids", {{"force_id", areaId}});
}

// Lists the rewards in this order: medals, experience, silver, cards, items.
void SkyCityModel::raidsFinishCallback(const Value& reward) {
    // Cards stay separate entries, while items and medals are only counted. The types item,
    // medals, item, card give 2 items, 1 medal entry and one card.
    int medals = 0, items = 0;
    std::vector<Ref<BaseAwardData>> cards;
    for (const Value& entry : reward["ext_award"]) {
        const int type = entry["award_type"].toInt();
        if (type == BattleSkyCityRewardData::CARD)
            cards.push_back(makeAward("card", entry["award_id"].toInt(), 1));
        items += type == BattleSkyCityRewardData::ITEM;
        medals += type == BattleSkyCityRewardData::MEDALS;
    }
    // These three entries are added even when their amount is 0. The list is thus never empty once
    // the rewards have arrived, and the other methods use that as the sign of their arrival.
    sweepRewards = {makeAward("H", 0, medals), makeAward("E", 0, reward["exp_award"].toInt()),
                    makeAward("S", 0, reward["silver_award"].toInt())};
    sweepRewards.insert(sweepRewards.end(), cards.begin(), cards.end());
    if (items > 0)
        sweepRewards.push_back(makeAward("item", SWEEP_ITEM_ID, items));
    showSweepRewards();
}

void SkyCityModel::onSweepReply(const Reply& reply) {
    // If the reward has already arrived, the sweep was successful, even if this reply is missing or an error.
    isSweepAccepted = reply.acceptedOrShowRefusal() || !sweepRewards.empty();
    if (!isSweepAccepted)
        return sweepStarter->cancel();
    showSweepRewards();
    // Uses accepted(), because the refusal has been shown above and must not appear twice.
    if (reply.accepted())
        request("openSkyCity");
}

// Shows the rewards of a sweep when both the rewards and the reply have arrived. They can arrive in either
// order.
void SkyCityModel::showSweepRewards() {
    // Whichever half arrives first fails this test, and the second one shows the rewards. Taking
    // the list out with std::exchange leaves it empty, so the same rewards are not shown again.
    if (isSweepAccepted && !sweepRewards.empty())
        showRewards(std::exchange(sweepRewards, {}));
}

}  // namespace game::skyCity
