// Sets up a new or an interrupted battle: its players, its viewer and the pictures that it needs.
#include <algorithm>

#include "engine/core/RandomGenerator.h"
#include "game/base/Module.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/records/battle/BattleBackground.h"
#include "game/records/common/UserData.h"

namespace game::battle {

namespace {

/// The id that stands for a general in the list of cards.
constexpr int GENERAL_ID = 100000;
/// If a push is older than this when a battle begins, it belongs to an earlier battle.
constexpr double MAX_EARLY_MILLISECONDS = 5000;
/// The longest time for which the pushes of a report are ignored during a real battle.
constexpr double MAX_REPORT_IGNORED_MILLISECONDS = 5000;

Ref<BattleStatusData> findStatus(int player, std::initializer_list<Value> lists) {
    for (const Value& list : lists)
        for (const Value& status : list)
            if (status["id"].toInt() == player)
                return status.to<BattleStatusData>();
    return nullptr;
}

}  // namespace

void BattleModel::handleFirstPush(const Value& opening) {
    if (!opening.isObject())
        return;
    if (hasBattle_) {
        const std::string key = opening["key"].toText();
        if (!isReportPlaying && !result && FightStarter::cancelReport(key))
            reportIgnoredUntil = RealTime::now() + MAX_REPORT_IGNORED_MILLISECONDS;
        else if (key != battleKey || !infoData->status.empty())
            dispatch("NextBattle", opening);
        return;
    }
    prepareInfoData(opening);
    setUp(opening);
    battleSN = opening["sn_battle"].toInt();
    removeOldPushes();
    announceBattle();
}

void BattleModel::prepareInfoData(const Value& opening) {
    infoData->key = opening["key"].toText();
    infoData->isTaken = false;
    owner()->dispatch("BattleSetUp", infoData);
    isReportPlaying = infoData->isReport;
}

// Removes the stored pushes and the result of an earlier battle.
void BattleModel::removeOldPushes() {
    std::erase_if(resposeMap, [this](const auto& entry) {
        const bool isOld = RealTime::now() - entry.second.arrivalTime > MAX_EARLY_MILLISECONDS;
        return isOld || entry.first <= battleSN || entry.second.kind == Kind::Result;
    });
    result = nullptr;
}

void BattleModel::onReload(const Reply& reply) {
    // While `reConectFight_flag` is set, messages to the player wait, because he will return to a battle.
    // Clear it when the server has answered or a battle has begun.
    if (!reply.value.isNone() || hasBattle_)
        DataManager::reConectFight_flag = 0;
    if (hasBattle_)
        return;
    if (!reply.value["fightinfo"].isObject())
        return handleMissingBattle(reply);
    prepareInfoData(reply.value["fightinfo"]);
    infoData->sceneID = reply.value["bg_id"].toInt();
    setUp(reply.value["fightinfo"]);
    const Value turn = reply.value["cardinfo"];
    battleSN =
        turn.isObject() ? turn["sn_battle"].toInt() - 1 : reply.value["fightinfo"]["sn_battle"].toInt();
    storePush(Kind::TurnStart, turn, "ListAction");
    if (const auto ownStatus = findStatus(ownerID, {turn["list"]})) {
        // The opening may still contain the first hand.
        readyStatus = ownStatus;
        for (const auto& card : ownStatus->dead_list)
            addDeadCard(DataManager::getCardByID(card->id, true));
    }
    announceBattle();
}

// Handles a reply that contains no battle. If the server has refused the request or has not answered, the
// battle may still be running.
void BattleModel::handleMissingBattle(const Reply& reply) {
    const bool isOver = reply.accepted() || (isBattleUncertain && !reply.value.isNone());
    if (!isOver)
        reply.showRefusal();
    dispatch(isOver ? "NothingToReload" : "ReloadFailed");
}

void BattleModel::setUp(const Value& opening) {
    hasBattle_ = true;
    // Remove a reward that arrived before this battle: it belongs to another one.
    reward = nullptr;
    battleKey = opening["key"].toText();
    const int scene = infoData->sceneID ? infoData->sceneID : opening["bg_id"].toInt();
    battleBg = "scene-" + std::to_string(scene ? scene : backgroundFor(battleKey));
    shuffleFlag = opening["shuffle_flag"].toBool();
    isTeach = opening["is_teach"].toBool();
    readyBattle = opening["battle_vo"]["list"];
    countNum = opening["count_down"].toInt();
    deadRound = opening["dead_round"].toInt();
    rowNum = std::clamp(opening["newer_line"].toInt(), 1, MAX_ROWS);
    readPlayers(opening);
    chooseViewer();
    chooseSpeed();
    readyStatus = findStatus(ownerID, {opening["ak_card_list"], opening["df_card_list"]});
    addAtlases(opening);
}

void BattleModel::announceBattle() {
    const Ref<Module> module(owner());
    dispatch("InitView");
    module->dispatch("BattleInit");
}

void BattleModel::readPlayers(const Value& opening) {
    akUsers = opening["ak_user"].records<BattleUserData>();
    dfUsers = opening["df_user"].records<BattleUserData>();
    ownerID = DataManager::userData->id;
    const Ref<BattleUserData> player = getUserData(ownerID);
    if (!player)
        return;
    isAttack = getUserDirection(ownerID) > 0;
    isAutoEnd = player->auto_flag == 1;
    const Users& mates = usersOf(viewerSide());
    isWithNPC =
        mates.size() == 1 || std::ranges::any_of(mates, [](const auto& mate) { return mate->id < 0; });
}

// In a report about other players, chooses the player from whose side the battle is shown. Also sets the
// colours of all players' names.
void BattleModel::chooseViewer() {
    if (isReportPlaying && !getUserData(ownerID)) {
        isAttack = dfUsers.empty() || dfUsers.front()->id < 0 || engine::randomGenerator()() % 2 == 0;
        if (!usersOf(viewerSide()).empty())
            ownerID = usersOf(viewerSide()).front()->id;
    }
    for (const auto& friendly : usersOf(viewerSide()))
        friendly->name_color = friendly->id == ownerID ? 0x00FF00 : 0xFFFFFF;
    for (const auto& enemy : isAttack ? dfUsers : akUsers)
        enemy->name_color = 0xFF9080;
}

// The speed is fixed in encounters, in friendly battles between two real players, in dungeons and treasure
// caves with a real partner, and against the world boss.
void BattleModel::chooseSpeed() {
    const bool hasPartner = (keyContains("BTFUBEN_") || keyContains("BTSTOREBOX_")) && !isWithNPC;
    isSpeenUpEnable =
        !(hasPartner || keyContains("BTROOM_") || keyContains("BTROOMBLUE_") || keyContains("BTBOSS_"));
    playRate = isSpeenUpEnable ? selectPlayRate : 1;
}

void BattleModel::addAtlases(const Value& opening) {
    for (const char* cards : {"ak_card", "df_card"})
        for (const Value& entry : opening[cards]) {
            if (entry["id"].toInt() == GENERAL_ID)
                continue;
            const Ref<CardData> card = DataManager::getCardByID(entry["id"].toInt());
            addResource(card->res);
            for (const auto& skill : card->skills)
                addResource(skill->res);
        }
    for (const Users* side : {&akUsers, &dfUsers})
        for (const auto& user : *side)
            if (user->hasOwnAtlas())
                addResource(user->img_id);
    addResource(battleBg);
    addResource("battle");
    addResource("battleEffect");
    addResource("battleHD");
}

void BattleModel::addResource(const std::string& name) {
    if (!name.empty() && std::ranges::find(needLoadResource, name) == needLoadResource.end())
        needLoadResource.push_back(name);
}

}  // namespace game::battle
