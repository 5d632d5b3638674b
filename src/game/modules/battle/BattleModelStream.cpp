// Puts the server's numbered pushes in order, and turns them into one queue of actions.
#include "engine/core/Log.h"
#include "game/modules/battle/BattleModel.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/ActionStatus.h"

namespace game::battle {

void BattleModel::listenToPushes() {
    using Cmd = BattlePushCmd;
    const auto storePushes = [this](Command command, Kind kind, const char* event) {
        addPush(command, [=, this](const Reply& push) { storePush(kind, push.value, event); });
    };
    addPush(Cmd::BATTLE_INIT, [this](const Reply& push) { handleFirstPush(push.value); });
    storePushes(Cmd::BATTLE_NEXT_ROUND, Kind::CardInfo, "NextRound");
    storePushes(Cmd::BATTLE_ACTION, Kind::Action, "Action");
    storePushes(Cmd::BATTLE_FINISH, Kind::Result, "Action");
    storePushes(Cmd::BATTLE_LIST, Kind::TurnStart, "ListAction");
    addPush(Cmd::BATTLE_SURRENDER, [this](const Reply& push) {
        if (isReportPlaying || isIgnoringReport())
            storePush(Kind::Result, push.value, "Action");
        else if (const auto surrenderResult = push.value.to<BattleResultData>();
                 surrenderResult && hasBattle_) {
            result = surrenderResult;
            dispatch("Surrender", result);
        }
    });
}

void BattleModel::storePush(Kind kind, const Value& value, const char* event) {
    if (!value.isObject())
        return;
    // If a report has begun during a real battle, ignore its pushes. The last of them contains the result.
    if (isIgnoringReport()) {
        if (kind == Kind::Result)
            reportIgnoredUntil = 0;
        return;
    }
    if (kind == Kind::Result)
        result = value.to<BattleResultData>();
    const bool isNew = resposeMap.insert_or_assign(value["sn_battle"].toInt(), Push{kind, value}).second;
    if (!isNew && kind == Kind::TurnStart)
        log("重复的sn_battle....................");
    dispatch(event);
}

Ref<BattleActionData> BattleModel::nextAction() {
    while (actions.empty() && hasAction())
        addActionsOf(resposeMap.extract(++battleSN).mapped());
    missingPushTimer->reset();
    if (actions.empty()) {
        if (!resposeMap.empty())
            missingPushTimer->start();
        return nullptr;
    }
    const Ref<BattleActionData> action = actions.front();
    actions.pop_front();
    return action;
}

// Continues without the missing push if the result has arrived. The server sends nothing after the result, so
// the missing push must be lost.
void BattleModel::skipMissingPush() {
    const auto next = resposeMap.upper_bound(battleSN);
    if (std::none_of(next, resposeMap.end(),
                     [](const auto& entry) { return entry.second.kind == Kind::Result; }))
        return;
    log("The battle goes on without its push " + std::to_string(battleSN + 1));
    battleSN = next->first - 1;
    dispatch("Action");
}

void BattleModel::addActionsOf(const Push& push) {
    switch (push.kind) {
        case Kind::Action:
            return addActions(push.value["list"]);
        case Kind::CardInfo:
            addClientAction(ActionStatus::CARD_LIST_INFO)->status = push.value.to<BattleStatusData>();
            return;
        case Kind::Result:
            addClientAction(ActionStatus::RESULT)->result = push.value.to<BattleResultData>();
            return;
        case Kind::TurnStart:
            if (countNum > 0) {
                isCountDown = false;
                addClientAction(ActionStatus::RESET_COUNT);
            }
            addClientAction(ActionStatus::END_SEND_CARD);
            addActions(push.value["battle"]["list"]);
            for (const auto& status : push.value["list"].records<BattleStatusData>())
                addClientAction(ActionStatus::SWAP)->status = status;
    }
}

Ref<BattleActionData> BattleModel::addClientAction(int code) {
    actions.push_back(make<BattleActionData>());
    actions.back()->action = code;
    return actions.back();
}

void BattleModel::addActions(const Value& elements) {
    for (const Value& element : elements)
        for (const auto& action : actionsOf(element))
            actions.push_back(action);
}

// If a unit flies several times in a row, combines these flights into one.
BattleActions BattleModel::actionsOf(const Value& element) const {
    const auto targets = std::make_shared<BattleActions>(targetStepsOf(element));
    const auto isFlight = [](const auto& action) { return action->action == ActionStatus::FLY; };
    BattleActions mergedActions;
    for (const auto& action : element["ak_list"].records<BattleActionData>()) {
        action->direction = getUserDirection(action->userid);
        action->df_list = targets;
        if (!mergedActions.empty() && isFlight(action) && isFlight(mergedActions.back()) &&
            mergedActions.back()->tid == action->tid)
            mergedActions.back()->copyFields(*action, {"pos_x", "pos_y"});
        // Ignore codes below 0 from the server: only the client itself creates such actions, and adds the
        // data that they need.
        else if (action->action >= 0)
            mergedActions.push_back(action);
    }
    return mergedActions;
}

// If the life of a unit changes several times in a row, combines these changes into one. A change of another
// unit's life, or a rebirth, ends such a row.
BattleActions BattleModel::targetStepsOf(const Value& element) const {
    BattleActions mergedActions;
    Ref<BattleActionData> lifeChange;
    for (const auto& target : element["df_list"].records<BattleActionData>()) {
        target->direction = getUserDirection(target->userid);
        target->ak_id = element["ak_list"][0]["id"].toInt();
        if (target->action == ActionStatus::HP_CHANGE) {
            if (lifeChange && lifeChange->tid == target->tid && lifeChange->id == target->id) {
                lifeChange->copyFields(*target, {"hp", "stay_flag"});
                continue;
            }
            lifeChange = target;
        } else if (target->action == ActionStatus::REBIRTH) {
            lifeChange = nullptr;
        }
        mergedActions.push_back(target);
    }
    return mergedActions;
}

}  // namespace game::battle
