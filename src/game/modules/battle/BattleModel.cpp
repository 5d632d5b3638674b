// The player's commands, the countdown, the graveyard and the rewards.
#include "game/modules/battle/BattleModel.h"

#include <algorithm>

#include "game/base/Module.h"
#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/BattleArenaRankRewardData.h"
#include "game/records/battle/BattleArenaRewardData.h"
#include "game/records/battle/BattleMapRewardData.h"
#include "game/records/battle/BattleSkyCityRewardData.h"
#include "game/records/battle/BattleUserShuffle.h"
#include "game/records/common/UserData.h"

namespace game::battle {

void BattleModel::initialize() {
    listenToPushes();
    addCommands();
    listenToRewards();
    // Every tick of the countdown reaches onSecond, even outside a running turn. The flag
    // isCountDown decides there whether the tick counts.
    turnCountdown->on("change", this, &BattleModel::onSecond);
    // The name "report" must match the one in requestReport, where reportStarter sends the request
    // through this service. The reply therefore goes back to reportStarter.
    addService("report", BattleCmd::REPORT, [this](const Reply& reply) { reportStarter->handleReply(reply); },
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::None});
    addService("reload", BattleCmd::RELOAD_INFO, &BattleModel::onReload, {.dropsRepeats = true});
    addPush(BattlePushCmd::BATTLE_READY, &BattleModel::onReadyUser);
    addPush(BattlePushCmd::BATTLE_SHUFFLE_CARD, &BattleModel::onUserShuffles);
    addPush(BattlePushCmd::BATTLE_END_SHUFFLE, [this](const Reply& push) {
        // A push with a false value changes nothing: shuffleFlag keeps its value and no event is
        // raised.
        if (!push.value.toBool())
            return;
        shuffleFlag = false;
        dispatch("EndShuffle");
    });
}

void BattleModel::addCommands() {
    // These requests don't cover the screen, because the battle goes on while the server answers.
    const auto addCommand = [this](const char* name, Command command, auto onReply,
                                   bool dropsRepeats = false) {
        addService(name, command, onReply, {.coversScreen = false, .dropsRepeats = dropsRepeats});
    };
    const auto showRefusal = [](const Reply& reply) { reply.acceptedOrShowRefusal(); };
    addCommand("sendCard", BattleCmd::SEND_CARD, [this](const Reply& reply) {
        // The event carries the original request beside the result, so a listener can tell which
        // play was answered.
        dispatch("ReturnSendCard", {{"data", reply.result().clone()}, {"parameter", reply.request}});
    });
    addCommand("endRound", BattleCmd::END_ROUND, [this](const Reply& reply) {
        // Ignore the answer if the next turn has already begun.
        if (endedRound == curRound)
            dispatch("EndRound", reply.value);
    });
    addCommand("setAuto", BattleCmd::SET_AUTO, [this](const Reply& reply) { onAutoSwitched(reply, true); });
    addCommand("setManual", BattleCmd::SET_MANUAL,
               [this](const Reply& reply) { onAutoSwitched(reply, false); });
    addCommand("removeArmy", BattleCmd::REMOVE_CARD, showRefusal, true);
    addCommand("giveup", BattleCmd::SURRENDER, &BattleModel::onSurrendered, true);
    // Sends the same command as "reload" but has its own handler, which only checks whether the
    // battle still exists and doesn't set it up again.
    addCommand("isStillFighting", BattleCmd::RELOAD_INFO, &BattleModel::onStillFighting, true);
    addCommand("autoEnd", BattleCmd::AUTO_FIGHT, &BattleModel::onAutoEnd);
    addCommand("beginCount", BattleCmd::BEGIN_COUNT, &BattleModel::reportEarlyReadyUsers);
    addCommand("userShuffle", BattleCmd::USER_SHUFFLE, [this](const Reply& reply) {
        dispatch(reply.acceptedOrShowRefusal() ? "ReturnShuffleCard" : "ShuffleFail", reply.value);
    });
    addCommand("countDown", BattleCmd::COUNT_DOWN, [] {});
    addCommand("ownRound", BattleCmd::OWN_ROUND, [] {});
    addCommand("shuffleEnd", BattleCmd::SHUFFLE_END, [] {});
    addCommand("loadEnd", BattleCmd::LOAD_END, [] {});
}

void BattleModel::listenToRewards() {
    using Cmd = BattleFinishCmd;
    // The reward pushes only fill `reward`, for the result screen to read later. setUp sets it to
    // null, so a reward counts only if it arrives after the battle's first push.
    addPush(Cmd::ARENA_FIGHT_FINISH,
            [this](const Reply& push) { reward = push.value.to<BattleArenaRewardData>(); });
    addPush(Cmd::ARENA_RANK_FINISH,
            [this](const Reply& push) { reward = push.value.to<BattleArenaRankRewardData>(); });
    addPush(Cmd::FIGHT_NPC_FINISH, [this](const Reply& push) {
        reward = push.value.to<BattleMapRewardData>();
        owner()->dispatch("MapRewardCallback", push.value);
    });
    addPush(Cmd::SKY_CITY_FINISH, [this](const Reply& push) {
        const auto skyReward = make<BattleSkyCityRewardData>();
        skyReward->fill(push.value);
        // This must follow fill, so that the record holds 0 whatever the push contained. The owner
        // still gets the unchanged push.
        skyReward->badge_award = 0;
        reward = skyReward;
        owner()->dispatch("skyCityFinishCallback", push.value);
    });
}

// If the server has already sent the result, the player can't surrender any more. Then only show the result
// at once, without the remaining actions.
void BattleModel::surrender() {
    if (result)
        dispatch("Surrender", result);
    else
        request("giveup");
}

// If the server refuses, the battle may already be over. Check this, because the player must always be able
// to leave the screen.
void BattleModel::onSurrendered(const Reply& reply) {
    // An accepted surrender needs nothing more here. The result comes as a push, for which
    // listenToPushes raises "Surrender".
    if (reply.acceptedOrShowRefusal())
        return;
    // The result may have arrived while the request was under way. Then surrender takes its first
    // branch and sends no second request.
    if (result)
        surrender();
    else
        request("isStillFighting", {{"a1", DataManager::userData->id}});
}

void BattleModel::onStillFighting(const Reply& reply) {
    // A result that has arrived meanwhile takes precedence. If the reply still contains a battle,
    // nothing happens and the player stays in it.
    if (result)
        surrender();
    else if (!reply.value["fightinfo"].isObject())
        handleMissingBattle(reply);
}

void BattleModel::onAutoSwitched(const Reply& reply, bool isOn) {
    if (!reply.acceptedOrShowRefusal())
        return dispatch("SetManualOrAutoFail");
    // Set the flag only after the server has accepted, and before the event, so that listeners
    // already read the new value. A refusal leaves the old value in place.
    isAutoFight = isOn;
    dispatch(isOn ? "SetAutoFightSucc" : "SetManualFightSucc");
    showNotice(isOn ? "battle-zidong" : "battle-shoudong");
}

void BattleModel::onAutoEnd(const Reply& reply) {
    if (!reply.accepted())
        return;
    // The new setting is read from the request, not from the reply: an "a2" of 1 switches it on,
    // any other value off.
    isAutoEnd = reply.request["a2"].toInt() == 1;
    showNotice(isAutoEnd ? "battle-zidongjieshu" : "battle-shoudongjieshu");
    dispatch("ReturnAutoEnd");
}

void BattleModel::requestReport(const std::string& key) {
    reportStarter->start({.report = key}, *this, "report", {{"a1", DataManager::userData->id}, {"a2", key}});
}

void BattleModel::onUserShuffles(const Reply& push) {
    // The push can list several players. Only the first entry with the player's own id is passed
    // on; without one, nothing is raised.
    for (const auto& userShuffle : push.value.records<BattleUserShuffle>())
        if (userShuffle->user_id == DataManager::userData->id)
            return dispatch("ReturnUserShuffle", userShuffle);
}

// An id that arrives before isInBattle is set is kept for later. For example, if player 7 is
// early, needReady becomes true, resetCountDown then keeps 7 in the set, and the reply to
// "beginCount" raises "UpdateReadyUser" with 7. The next resetCountDown empties the set, unless
// another early id has come.
void BattleModel::onReadyUser(const Reply& push) {
    const int id = push.value["user_id"].toInt();
    readyUserMap.insert(id);
    if (infoData->isInBattle)
        dispatch("UpdateReadyUser", id);
    else
        needReady = true;
}

void BattleModel::reportEarlyReadyUsers() {
    // The exchange clears needReady before the events go out, so a second reply doesn't report the
    // same players again.
    if (std::exchange(needReady, false))
        for (const int id : readyUserMap)
            dispatch("UpdateReadyUser", id);
}

void BattleModel::resetCountDown() {
    if (!needReady)
        readyUserMap.clear();
    isCountDown = true;
    turnCountdown->start(countNum);
}

void BattleModel::endRound() {
    // Remembers the turn for the reply's handler. If turn 5 is ended and curRound is already 6
    // when the reply comes, 5 and 6 differ and "EndRound" isn't raised.
    endedRound = curRound;
    request("endRound", {{"a1", DataManager::userData->id}});
}

void BattleModel::onSecond() {
    if (!isCountDown)
        return;
    curCount = turnCountdown->secondsLeft();
    if (curCount == 0) {
        // Clearing the flag makes later ticks return early, so the request is sent once per
        // countdown. The event below still goes out, with curCount at 0.
        isCountDown = false;
        request("countDown", {{"a1", DataManager::userData->id}, {"a2", curRound}});
    }
    dispatch("UpdateCountDown");
}

// An id that belongs to nobody also gives -1, just like a defender's. Where this matters, check
// getUserData first, as readPlayers does.
int BattleModel::getUserDirection(int id) const {
    return std::ranges::any_of(akUsers, [id](const auto& user) { return user->id == id; }) ? 1 : -1;
}

Ref<BattleUserData> BattleModel::getUserData(int id) const {
    for (const Users* side : {&akUsers, &dfUsers})
        for (const auto& user : *side)
            if (user->id == id)
                return user;
    return nullptr;
}

void BattleModel::addDeadCard(const Ref<CardData>& card) {
    deadCardCollection->append(card);
}

void BattleModel::removeDeadCard(int id) {
    if (const Ref<CardData> card = getDeadCardByID(id))
        deadCardCollection->remove(card);
}

// Returns the oldest card with this id if there are several, because new cards are appended at the
// end.
Ref<CardData> BattleModel::getDeadCardByID(int id) const {
    for (const Value& entry : deadCardCollection->items())
        if (const auto card = entry.as<CardData>(); card && card->id == id)
            return card;
    return nullptr;
}

Ref<CardData> BattleModel::getLastDeadCard() const {
    return deadCardCollection->at<CardData>(deadCardCollection->size() - 1);
}

void BattleModel::onDispose() {
    reportStarter->dispose();
    missingPushTimer->dispose();
    // infoData is static and outlives this model. Old content must not reach the next battle,
    // where setUp would prefer a leftover sceneID to the "bg_id" of the opening.
    infoData->clear();
    deadCardCollection->removeAll();
    Model::onDispose();
}

}  // namespace game::battle
