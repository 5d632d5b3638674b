#include "game/modules/amining/AminingModel.h"

#include "game/controls/Doors.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/silverMin/MineListInfoData.h"

namespace game::amining {

void AminingModel::initialize() {
    const ServiceOptions one{.success = SuccessIf::NotZero, .once = true};
    addService("mineSilverRequest", SilverMinCmd::DEST, SilverMinCmd::GET_MINE_SILVER,
               &AminingModel::onOffers);
    addService(
        "mineRequest", SilverMinCmd::DEST, SilverMinCmd::MINE_COLLECTION,
        [this](const Reply& reply) { onShaken(reply, 1); }, one);
    addService(
        "tenMineRequest", SilverMinCmd::DEST, SilverMinCmd::TEN_MINE_COLLECTION,
        [this](const Reply& reply) { onShaken(reply, 10); }, one);
    addService("getlevyRequest", LevyCmd::DEST, LevyCmd::COLLECTION_TYPE, &AminingModel::onLevyType, one);
    addService("levyRequest", LevyCmd::DEST, LevyCmd::COLLECTION, &AminingModel::onLevy,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .once = true});
}

void AminingModel::onOffers(const Reply& reply) {
    if (reply.value.has("gold"))
        dispatch("mineSilverResult", reply.value.to<MineListInfoData>());
}

void AminingModel::onShaken(const Reply& reply, int times) {
    if (!reply.accepted() && !reply.value.isNone())
        return offerTopUp(reply.result().msg);
    // Without a reply the shake may have counted all the same, and the next be dearer.
    request("mineSilverRequest");
    if (!reply.accepted())
        return;
    dispatch("shakenResult", times);
    RewardListTip::show({}, {.silver = reply.value["silver"].toInt(), .jixing = reply.value["star"].toInt()});
}

void AminingModel::onLevyType(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    DataManager::userData->updateValue("collection_type", reply.value["type"]);
    dispatch("getlevyResult", reply.value["silver"]);
}

// The server tells the levy as a negative sum.
void AminingModel::onLevy(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    DataManager::userData->updateValue("collection_type", 0);
    dispatch("levyResult");
    RewardListTip::show({}, {.silver = Value(-reply.value["silver"].toReal()).toInt()});
}

}  // namespace game::amining
