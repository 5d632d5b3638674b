// The part of the model for the player's defence, which fights when another player attacks him on the ladder.
// It has a deck of its own, two blessings that the player buys for one day at a time, and soldiers who stand
// on the board from the beginning.
#include <algorithm>

#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/card/CardItemData.h"
#include "game/records/common/UserData.h"

namespace game::rankArena {

using Self = RankArenaModel;

namespace {

// Compared with the `kit_name` that the server sends, so it must match exactly. If it were
// translated, onDefendKit() would no longer find the deck.
constexpr std::string_view DEFENCE_DECK_NAME = "防御专用";

}  // namespace

void RankArenaModel::addDefenceServices() {
    const ServiceOptions queryOptions{.success = SuccessIf::NotZero};
    // A change drops repeats and names the query that reads the data it alters, for example
    // "open_soldier_list" for a new slot.
    const auto changeOptions = [](const char* reloadService) {
        return ServiceOptions{
            .success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = reloadService};
    };
    addRequest("open_defend_kit", CardSetCmd::OPEN_DEFEND_KIT, &Self::onDefendKit);
    addRequest("open_defend_list", CardSetCmd::OPEN_DEFEND_LIST, &Self::onBlessings, queryOptions);
    // Passes on the new times only. defendLevel keeps the value from the last "open_defend_list".
    addRequest(
        "add_buff_time", CardSetCmd::ADD_BUFF_TIME,
        [this](const Reply& reply) { dispatch("addBuffTimeResult", reply.value["timeLastListVO"]); },
        changeOptions("open_defend_list"));
    addService("open_soldier_list", CardSetCmd::OPEN_SOLDIER_LIST, &Self::onPlacedSoldiers, queryOptions);
    addRequest(
        "add_soldier_pos", CardSetCmd::ADD_SOLDIER_POS, [this] { dispatch("addSoldierPosResult"); },
        changeOptions("open_soldier_list"));
    addService("get_soldier_data", CardSetCmd::GET_SOLDIER_DATA, &Self::onSoldiersForHire, queryOptions);
    addService("up_hire_soldier", CardSetCmd::UP_HIRE_SOLDIER, &Self::onHiredOrImproved,
               changeOptions("get_soldier_data"));
    addRequest("save_battle_soldier", CardSetCmd::SAVE_BATTLE_SOLDIER, &Self::onPlacementSaved,
               changeOptions("open_soldier_list"));
    addService("get_hire_consume", CardSetCmd::GET_HIRE_CONSUME, &Self::onHirePrice, queryOptions);
}

void RankArenaModel::onBlessings(const Reply& reply) {
    // Stored before the event, so listeners can already read the new level.
    defendLevel = reply.value["level"].toInt();
    dispatch("openDefendListResult", reply.value["timeLastListVO"]);
}

// Finds the defence deck in the server's list, so that the deck editor can open it. If the list does not
// contain this deck, the player reads a message.
void RankArenaModel::onDefendKit(const Reply& reply) {
    // The first deck with this name ends the search, and its `tid` is passed on as `kid`. The
    // notice below is reached only if no name matches.
    for (const Value& deck : reply.value["kitInfoVoArray"])
        if (deck["kit_name"].text() == DEFENCE_DECK_NAME)
            return dispatch("openDefendKitResult", {{"kid", deck["tid"]}});
    showNotice("rankArena_noKit");
}

// Placing soldiers ------------------------------------------------------------------------------------------

void RankArenaModel::onPlacedSoldiers(const Reply& reply) {
    const Value board = reply.value["soldierDedendListVO"], player = reply.value["userInfoVO"];
    // Checked before the first assignment, so a refused or empty reply leaves the earlier board
    // untouched.
    if (!reply.accepted() || board.isNone())
        return;
    slotPrice = reply.value["need"].toInt();
    userInfo->hp = player["hp"].toInt();
    userInfo->nickname = player["nickname"].toText();
    userInfo->sex = DataManager::userData->sex;
    userInfo->wingID = reply.value["item_id"].toInt();
    userInfo->max = board["max"].toInt();
    // Raised only if the career differs from the stored one. Listeners already see the new career,
    // but the placement and the list of soldiers are still the old ones at this moment.
    if (const int career = player["career_id"].toInt(); userInfo->career_id != career) {
        userInfo->career_id = career;
        dispatch("ResetUserAnimation");
    }
    designInfo->p1 = board["p1"].toInt();
    designInfo->p2 = board["p2"].toInt();

    std::vector<Ref<CardItemData>> soldiers;
    for (const Value& entry : board["card_list"]) {
        const auto soldier = make<CardItemData>();
        // Each row is a record of its own, so setting `enabled` does not alter the object that
        // getCardByID() returned.
        soldier->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
        soldier->enabled = entry["flag"].toInt() == 1;
        soldiers.push_back(soldier);
    }
    // Must come before setPlaceable(), which looks for the soldiers in this collection.
    designCardCollection->replaceAll(soldiers);
    isHasDesignData = true;
    // A soldier who already stands on the board cannot be placed again, whatever his `flag` says.
    // With card 12 in slot 1 and 0 in slot 2, the record with id 12 is disabled and the second
    // call changes nothing.
    for (const int slot : {1, 2})
        setPlaceable(designInfo->at(slot), false);
    dispatch("openSoldierListResult");
}

// Changes the first record with this id and ends there. A card of 0 stands for an empty slot and
// matches nothing, and an id that is not in the list has no effect either. The record is changed
// in place, so update() has to tell the collection about it.
void RankArenaModel::setPlaceable(int card, bool isPlaceable) {
    for (const Value& entry : designCardCollection->items())
        if (const auto soldier = entry.as<CardItemData>(); card != 0 && soldier->id == card) {
            soldier->enabled = isPlaceable;
            return designCardCollection->update(entry);
        }
}

void RankArenaModel::onPlacementSaved(const Reply& reply) {
    // The new placement is taken from the request that was sent, not from the reply.
    const auto newDesign = reply.request.to<DesignInfoVO>();
    for (const int slot : {1, 2}) {
        if (newDesign->at(slot) != designInfo->at(slot))
            setPlaceable(designInfo->at(slot), true);
        setPlaceable(newDesign->at(slot), false);
    }
    // Replaced only after the loop, which compares with the old placement, and before the event,
    // so that listeners read the new one.
    designInfo = newDesign;
    dispatch("saveBattleSoldierResult");
}

// Hiring soldiers -------------------------------------------------------------------------------------------

void RankArenaModel::onSoldiersForHire(const Reply& reply) {
    if (!reply.accepted() || reply.value.isNone())
        return;
    std::vector<Value> soldiers = reply.value["allSoldierListVO"].items();
    // Sorts by ascending `cid`: 30, 10, 20 becomes 10, 20, 30. Entries with the same `cid` keep
    // the server's order.
    std::ranges::stable_sort(soldiers, {}, [](const Value& soldier) { return soldier["cid"].toInt(); });
    dispatch("getSoldierDataResult", Value::array(std::move(soldiers)));
}

void RankArenaModel::onHirePrice(const Reply& reply) {
    if (reply.value.isNone())
        return;
    // Both events carry the same fields. The `cid` comes from the request, so listeners can tell
    // which soldier the prices belong to. An empty reply raises neither event.
    dispatch(reply.accepted() ? "getHireConsumeResult" : "disGetHireConsumeResult",
             {{"cid", reply.request["cid"]},
              {"employ_list", reply.value["employ_list"]},
              {"ncid", reply.value["ncid"]},
              {"up_level", reply.value["up_level"]}});
}

void RankArenaModel::onHiredOrImproved(const Reply& reply) {
    // On success, the controller answers this event by requesting "get_soldier_data" again. The
    // message of the reply is handled afterwards in both cases.
    dispatch(reply.accepted() ? "upHireSoldierResult" : "backSoldierResult");
    showMessageOf(reply);
}

}  // namespace game::rankArena
