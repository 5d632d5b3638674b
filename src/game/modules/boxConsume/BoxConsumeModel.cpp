#include "game/modules/boxConsume/BoxConsumeModel.h"

#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/common/UserData.h"

namespace game::boxConsume {

void BoxConsumeModel::initialize() {
    addService("openBoxConsume", SmithyCmd::DEST, SmithyCmd::BUY_BOX_CONSUME, &BoxConsumeModel::onOpen,
               {.success = SuccessIf::NotZero});
    addService("getReward", SmithyCmd::DEST, SmithyCmd::GET_BOX_CONSUME_REWARD, &BoxConsumeModel::onReward,
               {.result = ResultAt::TopLevel,
                .success = SuccessIf::NotZero,
                .once = true,
                .asksAgain = "openBoxConsume"});
    // The server's word on the box outdates what the window was told.
    DataManager::userData->on("box_consume", this, [this] { setBox({}); });
}

void BoxConsumeModel::onOpen(const Reply& reply) {
    if (!reply.succeeded())
        return;
    time->start(reply.value["ctime"].toInt());
    setBox(reply.value);
}

void BoxConsumeModel::onReward(const Reply& reply) {
    if (!reply.succeeded())
        return;
    const Value contents = offer[reply.request["ctype"].toInt() == LUXURY ? "igood" : "icommon"];
    Value items = Value::array();
    for (const Value& id : contents)
        items.append(Value::object({{"type", "item"}, {"id", id}, {"num", 1}}));
    setBox({});
    dispatch("boxOpened");
    showRewards(rewardsOf(items));
}

void BoxConsumeModel::setBox(Value box) {
    offer = std::move(box);
    if (offer.isNone())
        time->stop();
    dispatch("openBoxConsumeReturn");
}

}  // namespace game::boxConsume
