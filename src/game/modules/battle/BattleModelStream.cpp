// Puts the server's numbered pushes in order, and turns them into one queue of actions.
#include "engine/core/Log.h"
#include "game/modules/battle/BattleModel.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/ActionStatus.h"

namespace game::battle {

void BattleModel::addStream() {
    using Cmd = BattlePushCmd;
    const auto keep = [this](int cmd, Kind kind, const char* event) {
        addPush(Cmd::DEST, cmd, [=, this](const Reply& push) { store(kind, push.value, event); });
    };
    addPush(Cmd::DEST, Cmd::BATTLE_INIT, [this](const Reply& push) { onInit(push.value); });
    keep(Cmd::BATTLE_NEXT_ROUND, Kind::CardInfo, "NextRound");
    keep(Cmd::BATTLE_ACTION, Kind::Action, "Action");
    keep(Cmd::BATTLE_FINISH, Kind::Result, "Action");
    keep(Cmd::BATTLE_LIST, Kind::List, "ListAction");
    addPush(Cmd::DEST, Cmd::BATTLE_SURRENDER, [this](const Reply& push) {
        if (isReportPlaying || isOverhearing())
            store(Kind::Result, push.value, "Action");
        else if (const auto told = push.value.to<BattleResultData>(); told && isSetUp) {
            result = told;
            dispatch("Surrender", result);
        }
    });
}

void BattleModel::store(Kind kind, const Value& value, const char* event) {
    if (!value.isObject())
        return;
    // Ignore all pushes of the report. Its last push is the one with the result.
    if (isOverhearing()) {
        if (kind == Kind::Result)
            overheardUntil = 0;
        return;
    }
    if (kind == Kind::Result)
        result = value.to<BattleResultData>();
    const bool isNew = resposeMap.insert_or_assign(value["sn_battle"].toInt(), Push{kind, value}).second;
    if (!isNew && kind == Kind::List)
        log("重复的sn_battle....................");
    dispatch(event);
}

Ref<BattleActionData> BattleModel::nextAction() {
    while (actions.empty() && hasAction())
        flatten(resposeMap.extract(++battleSN).mapped());
    gapTimer->reset();
    if (actions.empty()) {
        if (!resposeMap.empty())
            gapTimer->start();
        return nullptr;
    }
    const Ref<BattleActionData> action = actions.front();
    actions.pop_front();
    return action;
}

// The server sends nothing after the result, so a push that is still missing was lost.
void BattleModel::skipGap() {
    const auto next = resposeMap.upper_bound(battleSN);
    if (std::none_of(next, resposeMap.end(), [](const auto& one) { return one.second.kind == Kind::Result; }))
        return;
    log("The battle goes on without its push " + std::to_string(battleSN + 1));
    battleSN = next->first - 1;
    dispatch("Action");
}

void BattleModel::flatten(const Push& push) {
    switch (push.kind) {
        case Kind::Action:
            return expand(push.value["list"]);
        case Kind::CardInfo:
            append(ActionStatus::CARD_LIST_INFO)->status = push.value.to<BattleStatusData>();
            return;
        case Kind::Result:
            append(ActionStatus::RESULT)->result = push.value.to<BattleResultData>();
            return;
        case Kind::List:
            if (countNum > 0) {
                isCountDown = false;
                append(ActionStatus::RESET_COUNT);
            }
            append(ActionStatus::END_SEND_CARD);
            expand(push.value["battle"]["list"]);
            for (const auto& status : push.value["list"].records<BattleStatusData>())
                append(ActionStatus::SWAP)->status = status;
    }
}

Ref<BattleActionData> BattleModel::append(int code) {
    actions.push_back(make<BattleActionData>());
    actions.back()->action = code;
    return actions.back();
}

void BattleModel::expand(const Value& elements) {
    for (const Value& element : elements)
        for (const auto& action : actionsOf(element))
            actions.push_back(action);
}

// Combines several flights of one unit that follow each other into one flight.
BattleActions BattleModel::actionsOf(const Value& element) const {
    const auto targets = std::make_shared<BattleActions>(targetsOf(element));
    const auto isFlight = [](const auto& action) { return action->action == ActionStatus::FLY; };
    BattleActions all;
    for (const auto& action : element["ak_list"].records<BattleActionData>()) {
        action->direction = getUserDirection(action->userid);
        action->df_list = targets;
        if (!all.empty() && isFlight(action) && isFlight(all.back()) && all.back()->tid == action->tid)
            all.back()->take(*action, {"pos_x", "pos_y"});
        // Codes below 0 are used only by the client itself. They need records that the server's entries don't
        // have.
        else if (action->action >= 0)
            all.push_back(action);
    }
    return all;
}

// Combines several changes of one unit's life into one, unless another unit's life changes or a unit is
// reborn in between.
BattleActions BattleModel::targetsOf(const Value& element) const {
    BattleActions kept;
    Ref<BattleActionData> change;
    for (const auto& target : element["df_list"].records<BattleActionData>()) {
        target->direction = getUserDirection(target->userid);
        target->ak_id = element["ak_list"][0]["id"].toInt();
        if (target->action == ActionStatus::HP_CHANGE) {
            if (change && change->tid == target->tid && change->id == target->id) {
                change->take(*target, {"hp", "stay_flag"});
                continue;
            }
            change = target;
        } else if (target->action == ActionStatus::REBIRTH) {
            change = nullptr;
        }
        kept.push_back(target);
    }
    return kept;
}

}  // namespace game::battle
