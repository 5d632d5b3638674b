#include "game/modules/onlineActivity/OnlineActivityModel.h"

#include "engine/text/Characters.h"
#include "engine/time/Timer.h"
#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/records/role/RoleItemData.h"

namespace game::onlineActivity {

namespace {

void addItem(Value& items, int id, int count) {
    const auto item = make<RoleItemData>();
    item->copy(DataManager::getItemByID(id).get());
    item->num = count;
    items.append(item);
}

Value rewardItemsOf(const Value& descriptions) {
    Value items = Value::array();
    for (const Value& entry : descriptions) {
        if (entry["awardB"].toBool())
            addItem(items, Item::BLUE_DIAMONDS, 0);
        if (const int amount = entry["awardE"].toInt())
            addItem(items, Item::EXPERIENCE_BOOK, amount);
        if (const int amount = entry["awardG"].toInt())
            addItem(items, Item::GOLD_PURSE, amount);
        for (const std::string& id : split(entry["award_right"].toText(), ','))
            if (!id.empty())
                addItem(items, Value(id).toInt(), 0);
    }
    return items;
}

}  // namespace

void OnlineActivityModel::initialize() {
    using Cmd = OnlineActivityCmd;
    addRequest("openOnlineActRequest", Cmd::OPEN_ONLINE_ACTIVITY, &OnlineActivityModel::onAnnouncement,
               {.success = SuccessIf::NotZero});
    addService("openBlueRaceRequest", Cmd::OPEN_BLUE_DIAMOND_RACE, &OnlineActivityModel::onRace,
               {.result = ResultAt::None});
    // The same requests, but they do not cover the screen. They are used while the window is closed.
    addRequest("watchOnlineActs", Cmd::OPEN_ONLINE_ACTIVITY, &OnlineActivityModel::onAnnouncement,
               {.success = SuccessIf::NotZero, .coversScreen = false});
    addService("watchBlueRace", Cmd::OPEN_BLUE_DIAMOND_RACE, &OnlineActivityModel::onRace,
               {.result = ResultAt::None, .coversScreen = false});
    // The same command begins a dig and cancels it. The `result` of the reply is the same in both cases.
    const ServiceOptions digOptions{.result = ResultAt::TopLevel,
                                    .success = SuccessIf::NotZero,
                                    .dropsRepeats = true,
                                    .reloadService = "openBlueRaceRequest"};
    for (const auto& [name, isStart] : {std::pair("startDig", true), {"cancelDig", false}})
        addService(
            name, Cmd::BEGAN_TO_DIG, [this, isStart = isStart](const Reply& reply) { onDig(reply, isStart); },
            digOptions);
    fightStarter->on("BattleInit", this, [this] {
        endDig();
        dispatch("digResult", 0);
    });
    fightStarter->on("BattleFinish", this, [this] { dispatch("fought"); });
}

void OnlineActivityModel::openWay(bool isWindowOpen) {
    const int flag = DataManager::userData->online_activity_flag;
    if (flag == 0)
        request(isWindowOpen ? "openOnlineActRequest" : "watchOnlineActs");
    else if (flag == OnlineActivityCmd::RACE)
        request(isWindowOpen ? "openBlueRaceRequest" : "watchBlueRace");
}

void OnlineActivityModel::onAnnouncement(const Reply& reply) {
    const Value runningActivity = reply.value["activityVO"];
    // The server may still list a race that is over for this player. Then the player's flag stays 0, so that
    // the client does not request the race again.
    if (runningActivity["flag"].toInt() != 0 && !hasEnded)
        return DataManager::userData->updateValue("online_activity_flag", runningActivity["type"].toInt());
    const Value activities = reply.value["listVO"];
    for (Value activity : activities)
        activity.set("award", rewardItemsOf(activity["reward_desc"]));
    if (activities.isArray())
        dispatch("openOnlineActResult", activities);
}

void OnlineActivityModel::onRace(const Reply& reply) {
    if (!reply.accepted())
        return;
    const auto isZero = [&](const char* field) {
        return reply.value.has(field) && reply.value[field].toInt() == 0;
    };
    if (!isZero("bulePoint") || !isZero("leftTimes") || !isZero("readyTime")) {
        digsLeft = reply.value["leftTimes"].toInt();
        digSeconds = reply.value["readyTime"].toInt();
        dispatch("openBlueRaceResult", reply.value);
        return resumeDig();
    }
    hasEnded = true;
    DataManager::userData->updateValue("online_activity_flag", 0);
}

void OnlineActivityModel::startDig() {
    digsLeftBefore = digsLeft;
    requestTime = RealTime::now();
    request("startDig");
}

void OnlineActivityModel::endDig() {
    mayBeDigging = false;
    fightStarter->cancel();
}

// Continues after the connection or the reply to the request for a dig was lost. If the player has fewer digs
// left than before, he is digging, and the screen must show it. Sending the same command again would cancel
// the dig.
void OnlineActivityModel::resumeDig() {
    if (!mayBeDigging || fightStarter->isWaiting())
        return;
    const int seconds = digSeconds - static_cast<int>((RealTime::now() - requestTime) / 1000);
    mayBeDigging = digsLeft < digsLeftBefore && seconds > 0;
    if (!mayBeDigging)
        return;
    dispatch("digResult", seconds);
    fightStarter->expectBattle();
}

void OnlineActivityModel::onDig(const Reply& reply, bool isStart) {
    if (!reply.value.isNone() && !reply.accepted())
        return FightStarter::explainRefusal(reply);
    mayBeDigging = isStart;
    if (reply.value.isNone())
        return isStart ? void() : dispatch("cancelLost");
    showMessageOf(reply);
    dispatch("digResult", isStart ? digSeconds : 0);
    if (isStart)
        return fightStarter->expectBattle();
    endDig();
    dispatch("cancelled");
}

}  // namespace game::onlineActivity
