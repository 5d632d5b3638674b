/*
 * Sends the requests for the money tree and the levy, and turns the replies into events and reward
 * messages. One shake and ten shakes share onShaken(), which gets the number from the lambda of
 * its service. An accepted shake asks for the prices again, so the window is updated through the
 * same "mineSilverResult" as at the start.
 */
#include "game/modules/amining/AminingModel.h"

#include "game/controls/Doors.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/silverMin/MineListInfoData.h"

namespace game::amining {

void AminingModel::initialize() {
    // Shared by both shake services, so that they treat success, repeated requests and reloading
    // alike.
    const ServiceOptions changeOptions{
        .success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = "mineSilverRequest"};
    addService("mineSilverRequest", SilverMinCmd::GET_MINE_SILVER, &AminingModel::onPrices,
               {.result = ResultAt::None, .reloadService = "mineSilverRequest"});
    addService(
        "mineRequest", SilverMinCmd::MINE_COLLECTION, [this](const Reply& reply) { onShaken(reply, 1); },
        changeOptions);
    addService(
        "tenMineRequest", SilverMinCmd::TEN_MINE_COLLECTION,
        [this](const Reply& reply) { onShaken(reply, 10); }, changeOptions);
    addRequest("getlevyRequest", LevyCmd::COLLECTION_TYPE, &AminingModel::onLevyType,
               {.success = SuccessIf::NotZero, .dropsRepeats = true});
    addRequest("levyRequest", LevyCmd::COLLECTION, &AminingModel::onLevy,
               {.result = ResultAt::TopLevel,
                .success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .reloadService = "getlevyRequest"});
}

void AminingModel::onPrices(const Reply& reply) {
    // A reply without "gold" raises no event, so the window keeps the prices it has.
    if (reply.value.has("gold"))
        dispatch("mineSilverResult", reply.value.to<MineListInfoData>());
}

void AminingModel::onShaken(const Reply& reply, int shakeCount) {
    // A refusal with a value offers a top-up, with the server's message as its text. A reply
    // without a value ends here silently. In both cases no coins fall.
    if (!reply.accepted())
        return reply.value.isNone() ? void() : confirmTopUp(reply.result().msg);
    request("mineSilverRequest");
    dispatch("shakenResult", shakeCount);
    RewardListTip::show({}, {.silver = reply.value["silver"].toInt(), .jixing = reply.value["star"].toInt()});
}

void AminingModel::onLevyType(const Reply& reply) {
    DataManager::userData->updateValue("collection_type", reply.value["type"]);
    dispatch("getlevyResult", reply.value["silver"]);
}

// The server sends the silver of the levy as a negative number.
void AminingModel::onLevy(const Reply& reply) {
    DataManager::userData->updateValue("collection_type", 0);
    dispatch("levyResult");
    // The sign is turned before the message is shown: -500 from the server becomes a reward of
    // 500.
    RewardListTip::show({}, {.silver = Value(-reply.value["silver"].toReal()).toInt()});
}

}  // namespace game::amining
