#include "game/modules/onlineActivity/OnlineActivityModel.h"

#include "engine/text/Characters.h"
#include "engine/time/Timer.h"
#include "game/base/Say.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/role/RoleItemData.h"

namespace game::onlineActivity {

namespace {

constexpr int BLUE_DIAMOND = 2222222, EXPERIENCE = 1111076, GOLD = 1111079;

void addItem(Value& items, int id, int count) {
    const auto item = make<RoleItemData>();
    item->copy(DataManager::getItemByID(id).get());
    item->num = count;
    items.append(item);
}

Value awardOf(const Value& descriptions) {
    Value items = Value::array();
    for (const Value& entry : descriptions) {
        if (entry["awardB"].toBool())
            addItem(items, BLUE_DIAMOND, 0);
        if (const int amount = entry["awardE"].toInt())
            addItem(items, EXPERIENCE, amount);
        if (const int amount = entry["awardG"].toInt())
            addItem(items, GOLD, amount);
        for (const std::string& id : split(entry["award_right"].toText(), ','))
            if (!id.empty())
                addItem(items, Value(id).toInt(), 0);
    }
    return items;
}

}  // namespace

void OnlineActivityModel::initialize() {
    using Cmd = OnlineActivityCmd;
    addService("openOnlineActRequest", Cmd::ONLINE_ACTIVITY_DEST, Cmd::OPEN_ONLINE_ACTIVITY,
               &OnlineActivityModel::onNotice, {.success = SuccessIf::NotZero});
    addService("openBlueRaceRequest", Cmd::BLUE_RACE_DEST, Cmd::OPEN_BLUE_DIAMOND_RACE,
               &OnlineActivityModel::onRace, {.result = ResultAt::None});
    // The same requests, for the time when the window is closed. They do not cover the screen.
    addService("watchOnlineActs", Cmd::ONLINE_ACTIVITY_DEST, Cmd::OPEN_ONLINE_ACTIVITY,
               &OnlineActivityModel::onNotice, {.success = SuccessIf::NotZero, .covers = false});
    addService("watchBlueRace", Cmd::BLUE_RACE_DEST, Cmd::OPEN_BLUE_DIAMOND_RACE,
               &OnlineActivityModel::onRace, {.result = ResultAt::None, .covers = false});
    // The same command begins a dig and cancels it, and the reply does not say which of the two has happened.
    const ServiceOptions once{.result = ResultAt::TopLevel,
                              .success = SuccessIf::NotZero,
                              .once = true,
                              .asksAgain = "openBlueRaceRequest"};
    for (const auto& [name, isStart] : {std::pair("startDig", true), {"cancelDig", false}})
        addService(
            name, Cmd::BLUE_RACE_DEST, Cmd::BEGAN_TO_DIG,
            [this, isStart = isStart](const Reply& reply) { onDig(reply, isStart); }, once);
    fight->on("BattleInit", this, [this] { dispatch("digResult", 0); });
    fight->on("BattleFinish", this, [this] { dispatch("fought"); });
}

void OnlineActivityModel::openWay(bool isSeen) {
    const int flag = DataManager::userData->online_activity_flag;
    if (flag == 0)
        request(isSeen ? "openOnlineActRequest" : "watchOnlineActs");
    else if (flag == OnlineActivityCmd::RACE)
        request(isSeen ? "openBlueRaceRequest" : "watchBlueRace");
}

void OnlineActivityModel::onNotice(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    const Value running = reply.value["activityVO"];
    // The server may still list a race that is over for this player. Without `hasEnded`, the requests for the
    // race and for the announcement would then cause each other endlessly.
    if (running["flag"].toInt() != 0 && !hasEnded)
        return DataManager::userData->updateValue("online_activity_flag", running["type"].toInt());
    const Value events = reply.value["listVO"];
    for (Value event : events)
        event.set("award", awardOf(event["reward_desc"]));
    if (events.isArray())
        dispatch("openOnlineActResult", events);
}

void OnlineActivityModel::onRace(const Reply& reply) {
    if (!reply.accepted())
        return;
    const auto isNothing = [&](const char* field) {
        return reply.value.has(field) && reply.value[field].toInt() == 0;
    };
    if (!isNothing("bulePoint") || !isNothing("leftTimes") || !isNothing("readyTime")) {
        digsLeft = reply.value["leftTimes"].toInt();
        readyTime = reply.value["readyTime"].toInt();
        dispatch("openBlueRaceResult", reply.value);
        return takeUpLostStart();
    }
    hasEnded = true;
    DataManager::userData->updateValue("online_activity_flag", 0);
}

void OnlineActivityModel::startDig() {
    digsBefore = digsLeft;
    startedAt = RealTime::now();
    request("startDig");
}

// Continues after the reply to the request for a dig was lost. If the player has fewer digs left than before,
// the dig has begun, and the screen must show it. Sending the same command again would cancel the dig.
void OnlineActivityModel::takeUpLostStart() {
    if (!std::exchange(isStartLost, false) || digsLeft >= digsBefore)
        return;
    const int seconds = readyTime - static_cast<int>((RealTime::now() - startedAt) / 1000);
    if (seconds <= 0)
        return;
    dispatch("digResult", seconds);
    fight->expect();
}

void OnlineActivityModel::onDig(const Reply& reply, bool isStart) {
    if (reply.value.isNone()) {
        isStartLost = isStart;
        return isStart ? void() : dispatch("cancelLost");
    }
    if (!reply.accepted())
        return FightStarter::explain(reply);
    sayMessageOf(reply);
    dispatch("digResult", isStart ? readyTime : 0);
    if (isStart)
        return fight->expect();
    endDig();
    dispatch("cancelled");
}

void OnlineActivityModel::onDispose() {
    fight->dispose();
    Model::onDispose();
}

}  // namespace game::onlineActivity
