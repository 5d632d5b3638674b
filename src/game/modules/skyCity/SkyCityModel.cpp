#include "game/modules/skyCity/SkyCityModel.h"

#include "engine/core/Event.h"
#include "engine/time/Clock.h"
#include "game/base/Say.h"
#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/records/common/UserData.h"

namespace game::skyCity {

namespace {

constexpr int SCENE = 3112;
/// The item that is shown for all items that a sweep brings.
constexpr int SWEEP_ITEM = 1111097;
enum AwardType { CARD = 2, ITEM, BADGES };

Ref<SkyAwardData> award(std::string_view type, int id, int number) {
    const auto one = make<SkyAwardData>();
    one->type = type;
    one->id = id;
    one->num = number;
    return one;
}

Ref<SkyLevelData> readLevel(const Value& entry, int no) {
    const auto level = make<SkyLevelData>();
    level->fill(entry);
    level->no = no;
    for (const Value& card : entry["card_desc"]) {
        level->cardArr.push_back(award("card", card.toInt(), 0));
        level->cardArr.back()->flag = level->proc_flag;
    }
    auto& rewards = level->awardArr;
    if (const int exp = entry["exp"].toInt(); exp > 0)
        rewards.push_back(award("E", 0, exp));
    if (const int silver = entry["silver"].toInt(); silver > 0)
        rewards.push_back(award("S", 0, silver));
    const Value extra = entry["ext_award"];
    if (extra[0]["award_type"].toInt() == ITEM)
        rewards.push_back(award("item", extra[0]["award_id"].toInt(), 0));
    if (extra[1]["award_type"].toInt() == BADGES)
        rewards.push_back(award("H", 0, 0));
    return level;
}

}  // namespace

void SkyCityModel::initialize() {
    using Cmd = SkyCityCmd;
    const ServiceOptions spends{.once = true, .asksAgain = "openSkyCity"};
    addService("openSkyCity", Cmd::DEST, Cmd::OPEN_SKYTOWER, &SkyCityModel::onCity);
    addService("openForceInfo", Cmd::DEST, Cmd::OPEN_FORCEINFO, &SkyCityModel::onStage, spends);
    addService("openFight", Cmd::DEST, Cmd::OPEN_FIGHT, &SkyCityModel::onFight, {.once = true});
    addService(
        "endFight", Cmd::DEST, Cmd::END_FIGHT,
        [this](const Reply& reply) {
            if (reply.acceptedOrTold())
                request("openSkyCity");
        },
        spends);
    addService(
        "buyReborn", Cmd::DEST, Cmd::BUG_REBORN,
        [this](const Reply& reply) {
            if (reply.acceptedOrTold())
                dispatch("buyRebornResult");
        },
        spends);
    addService("raids", Cmd::DEST, Cmd::RAIDS_PROC, &SkyCityModel::onSwept, spends);
    fight->on("BattleFinish", this, &SkyCityModel::onFought);
    sweeping->on("skyCityFinishCallback", this, [this](Event& event) { raidsFinishCallback(event.data); });
}

void SkyCityModel::onCity(const Reply& reply) {
    const auto info = reply.value.to<SkyInfoData>();
    if (!reply.acceptedOrTold() || !info)
        return dispatch("openSkyCityFailed");
    countFreeEntries(info->free_time);
    if (info->force_info && info->force_info->force_id != 0 && !info->force_info->force_list.isEmpty())
        return showStage(info->force_info);
    int place = 0;
    for (const auto& stage : info->army_info)
        stage->num_id = ++place;
    dispatch("openSkyCityResult", info);
}

// The server has used a free entry for this area, or gold if there was none.
void SkyCityModel::onStage(const Reply& reply) {
    const auto stage = reply.value.to<SkyForceData>();
    if (!reply.acceptedOrTold() || !stage)
        return;
    countFreeEntries(std::max(0, freeTime - 1));
    showStage(stage);
}

void SkyCityModel::countFreeEntries(int left) {
    freeTime = left;
    DataManager::userData->updateValue("sky_tower_flag", freeTime > 0 ? 1 : 0);
}

void SkyCityModel::showStage(const Ref<SkyForceData>& stage) {
    int no = 0;
    stage->levelInfo.clear();
    for (const Value& entry : stage->force_list)
        stage->levelInfo.insert(stage->levelInfo.begin(), readLevel(entry, ++no));
    topID = stage->levelInfo.empty() ? 0 : stage->levelInfo.front()->id;
    dispatch("openChallengeWinResult", stage);
}

// Fights -----------------------------------------------------------------------------------------------------

void SkyCityModel::startFight(int level) {
    if (isWaiting("openFight"))
        return;
    cengID = level;
    fight->start({.sceneID = SCENE}, *this, "openFight", Value::object({{"id", level}}));
}

void SkyCityModel::onFight(const Reply& reply) {
    if (!fight->answer(reply))
        request("openSkyCity");
}

void SkyCityModel::onFought(const Event& event) {
    if (event.data.toText() == "win" && cengID == topID)
        after(1, this, [] { say("skyCity_passAlert"); });
    request("openSkyCity");
}

// Sweeps -----------------------------------------------------------------------------------------------------

void SkyCityModel::sweep(int stage) {
    if (isWaiting("raids"))
        return;
    swept.clear();
    isSweepDone = false;
    sweeping->start({}, *this, "raids", Value::object({{"force_id", stage}}));
}

// Lists the rewards in this order: medals, experience, silver, cards, items.
void SkyCityModel::raidsFinishCallback(const Value& reward) {
    int badges = 0, items = 0;
    std::vector<Ref<BaseAwardData>> cards;
    for (const Value& entry : reward["ext_award"]) {
        const int type = entry["award_type"].toInt();
        if (type == CARD)
            cards.push_back(award("card", entry["award_id"].toInt(), 1));
        items += type == ITEM;
        badges += type == BADGES;
    }
    swept = {award("H", 0, badges), award("E", 0, reward["exp_award"].toInt()),
             award("S", 0, reward["silver_award"].toInt())};
    swept.insert(swept.end(), cards.begin(), cards.end());
    if (items > 0)
        swept.push_back(award("item", SWEEP_ITEM, items));
    showSwept();
}

void SkyCityModel::onSwept(const Reply& reply) {
    // If the reward has already arrived, the sweep was successful, even if this reply is missing or an error.
    isSweepDone = reply.acceptedOrTold() || !swept.empty();
    if (!isSweepDone)
        return sweeping->cancel();
    showSwept();
    if (reply.accepted())
        request("openSkyCity");
}

// Shows the rewards of a sweep when both the rewards and the reply have arrived. They can arrive in either
// order.
void SkyCityModel::showSwept() {
    if (isSweepDone && !swept.empty())
        showRewards(std::exchange(swept, {}));
}

void SkyCityModel::onDispose() {
    fight->dispose();
    sweeping->dispose();
    Model::onDispose();
}

}  // namespace game::skyCity
