#include "game/modules/amining/AminingModel.h"

#include "game/base/Unanswered.h"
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
               [this](const Reply& reply) {
                   if (reply.value.has("gold"))
                       dispatch("mineSilverResult", reply.value.to<MineListInfoData>());
               });
    addService("mineRequest", SilverMinCmd::DEST, SilverMinCmd::MINE_COLLECTION, &AminingModel::onShaken,
               one);
    addService("tenMineRequest", SilverMinCmd::DEST, SilverMinCmd::TEN_MINE_COLLECTION,
               &AminingModel::onShaken, one);
    addService("getlevyRequest", LevyCmd::DEST, LevyCmd::COLLECTION_TYPE, &AminingModel::onLevyType, one);
    addService("levyRequest", LevyCmd::DEST, LevyCmd::COLLECTION, &AminingModel::onLevy,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .once = true});
}

void AminingModel::onShaken(const Reply& reply) {
    sayIfUnanswered(reply);
    if (!reply.accepted() && !reply.value.isNone())
        return offerTopUp(reply.result().msg);
    request("mineSilverRequest");
    RewardListTip::show({}, {.silver = reply.value["silver"].toInt(), .jixing = reply.value["star"].toInt()});
}

void AminingModel::onLevyType(const Reply& reply) {
    if (!reply.succeeded())
        return;
    DataManager::userData->updateValue("collection_type", reply.value["type"]);
    dispatch("getlevyResult", reply.value["silver"]);
}

// The server tells the levy as a negative sum.
void AminingModel::onLevy(const Reply& reply) {
    if (!reply.succeeded())
        return;
    DataManager::userData->updateValue("collection_type", 0);
    dispatch("levyResult");
    RewardListTip::show({}, {.silver = Value(-reply.value["silver"].toReal()).toInt()});
}

}  // namespace game::amining
