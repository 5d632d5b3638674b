#include "game/modules/boxConsume/BoxConsumeModel.h"

#include "game/controls/items/Rewards.h"
#include "game/net/cmd/SmithyCmd.h"

namespace game::boxConsume {

void BoxConsumeModel::initialize() {
    addService("openBoxConsume", SmithyCmd::BUY_BOX_CONSUME, &BoxConsumeModel::onOpen,
               {.success = SuccessIf::NotZero});
    // Sends the same request as "openBoxConsume", but does not cover the screen.
    addService("watchBox", SmithyCmd::BUY_BOX_CONSUME, &BoxConsumeModel::onWatched,
               {.success = SuccessIf::NotZero, .coversScreen = false});
    addRequest("getReward", SmithyCmd::GET_BOX_CONSUME_REWARD, &BoxConsumeModel::onReward,
               {.result = ResultAt::TopLevel,
                .success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .reloadService = "openBoxConsume"});
    gameEvents().on("BackInGame", this, [this] { request("watchBox"); });
    remainingTime->on("complete", this, [this] { dispatch("boxExpired"); });
}

void BoxConsumeModel::onOpen(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        setBox(reply.value);
}

// If the server refuses the request or says that no time is left, there is no box.
void BoxConsumeModel::onWatched(const Reply& reply) {
    if (!reply.value.isNone())
        setBox(reply.accepted() && reply.value["ctime"].toInt() > 0 ? reply.value : Value());
}

// Stores the contents now, because they are shown after the reply. Until then, another reply may already have
// removed the unopened box.
void BoxConsumeModel::open(int kind) {
    if (isWaiting("getReward"))
        return;
    awardData = unopenedBox_[kind == SmithyCmd::LUXURY_BOX ? "igood" : "icommon"];
    request("getReward", {{"ctype", kind}});
}

void BoxConsumeModel::onReward() {
    Value items = Value::array();
    for (const Value& id : awardData)
        items.append({{"type", "item"}, {"id", id}, {"num", 1}});
    forgetBox();
    showRewards(rewardsOf(items));
}

void BoxConsumeModel::setBox(Value box) {
    unopenedBox_ = std::move(box);
    if (unopenedBox_.isNone())
        remainingTime->stop();
    else
        remainingTime->start(unopenedBox_["ctime"].toInt());
    dispatch("openBoxConsumeReturn");
}

}  // namespace game::boxConsume
