#include "game/modules/arena/ArenaModel.h"

#include <algorithm>
#include <ctime>

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/manager/UpdateManager.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/common/UserData.h"

namespace game::arena {

namespace {

using Cmd = ArenaCmd;
constexpr int MONTH_TIER_COUNT = 6;

struct ItemAmount {
    int id = 0, number = 0;
};

/// Reads an item's id and number from a text such as "1111001,5".
ItemAmount parseItemAmount(const std::string& idAndNumber) {
    const std::size_t comma = idAndNumber.find(',');
    if (comma == std::string::npos)
        return {Value(idAndNumber).toInt()};
    return {Value(idAndNumber.substr(0, comma)).toInt(), Value(idAndNumber.substr(comma + 1)).toInt()};
}

/// Returns a date and time such as 3月15日08:05. Returns "" if the server has sent no time.
std::string dateAndTimeText(const Value& seconds) {
    const std::time_t moment = seconds.toInt();
    if (moment == 0)
        return {};
    std::tm localTime{};
    localtime_r(&moment, &localTime);
    char clockText[16];
    std::strftime(clockText, sizeof clockText, "%H:%M", &localTime);
    return std::to_string(localTime.tm_mon + 1) + text("month") + std::to_string(localTime.tm_mday) +
           text("day") + clockText;
}

Ref<BaseAwardData> makeAward(std::string_view type, int id, int num) {
    const auto award = make<BaseAwardData>();
    award->type = type;
    award->id = id;
    award->num = num;
    return award;
}

std::vector<Ref<BaseAwardData>> awardsOf(const Value& period) {
    std::vector<Ref<BaseAwardData>> awards;
    if (const ItemAmount item = parseItemAmount(period["awardE"].toText()); item.id != 0)
        awards.push_back(makeAward("item", item.id, item.number));
    if (const int card = period["awardC"].toInt())
        awards.push_back(makeAward("card", card, 1));
    for (const auto& [field, code] : {std::pair{"awardG", "G"}, {"awardM", "M"}, {"awardS", "S"}})
        if (const int amount = period[field].toInt())
            awards.push_back(makeAward(code, 0, amount));
    return awards;
}

}  // namespace

ArenaModel::ArenaModel()
    : RoomModel({.roomFlag = IN_ARENA,
                 .fightFlags = {UserData::ARENA_BATTLE},
                 .dest = Cmd::DEST,
                 .pushAction = Cmd::ARENA_PUSH_ACTION,
                 .waitingTextKey = "arena_niyijingkaishizhunbeile"}) {
}

void ArenaModel::initialize() {
    RoomModel::initialize();
    const auto onHall = [this](const Reply& reply) {
        if (!reply.value["roomList"].isArray())
            return log("返回竞技大厅数据异常！");
        arenaHallData = reply.value.to<RoomBigJingVO>();
        dispatch("openArenaHallResult");
    };
    constexpr ServiceOptions WITHOUT_RESULT{.result = ResultAt::None};
    addService("OpenArenaHall", Cmd::ARENA_OPEN_HALL, onHall, WITHOUT_RESULT);
    addHallRefresh(onHall);
    addService(
        "ArenaRoomInviteList", Cmd::ARENA_INVITE_LIST,
        [this](const Reply& reply) {
            if (room() && !reply.value.isNone())
                session->setInvitablePlayers(reply.value["inviteList"], 0);
        },
        WITHOUT_RESULT);
    addService("ArenaRankList", Cmd::ARENA_RANK_SHOW, &ArenaModel::onRankList, WITHOUT_RESULT);
    addRewardServices();
    addShadowServices();
}

// The room ----------------------------------------------------------------------------------------------

bool ArenaModel::prepareRoom(RoomSmallJingVO& newRoom) {
    // Only a push ends the search, and not every server sends the state of the room.
    if (isMatching_ && newRoom.roomId == session->roomId())
        newRoom.state = RoomSmallJingVO::WAITS_FOR_BATTLE;
    return false;
}

void ArenaModel::onEntered(const Value&, bool isOtherRoom) {
    // If the server has accepted a cancel, but the push that ends the search did not come, treat the room as
    // idle, whatever state the server sends. Otherwise the player could not leave it.
    if (std::exchange(isCancelUnconfirmed, false) && !isOtherRoom && !hooks().isInBattle())
        RoomModel::setMatching(false);
    dispatch("createArenaRoomResult", isOtherRoom);
}

void ArenaModel::onLeft(const RoomSmallJingVO&) {
    cancelTimeout->reset();
    isCancelUnconfirmed = false;
    stopMatching();
    dispatch("closeArenaRoomResult");
}

void ArenaModel::onNotJoined(const Reply&) {
    dispatch("roomFailed");
}

void ArenaModel::onAction(const RoomAction& action) {
    // Don't pass STARTED to the room: the room would reset and stop the countdown of the owner, which has to
    // continue while he waits for opponents.
    if (action.action == RoomAction::STARTED)
        return startMatching();
    if (action.action == RoomAction::IDLE)
        stopMatching();
    RoomModel::onAction(action);
    if (room() && (action.action == RoomAction::LEFT || action.action == RoomAction::CLOSED))
        requestRankList();
}

// After the server has accepted that the owner cancels the search, opponents may still be found. So the
// search ends only when the push says so. If no push comes within three seconds, onCancelTimeout() ends the
// search.
void ArenaModel::setMatching(bool isOn) {
    cancelTimeout->reset();
    if (isOn)
        RoomModel::setMatching(true);
    else
        cancelTimeout->start();
}

void ArenaModel::onCancelTimeout() {
    if (!room() || room()->state == RoomSmallJingVO::IDLE || hooks().isInBattle())
        return;
    isCancelUnconfirmed = true;
    stopMatching();
    RoomModel::setMatching(false);
    handleFailedCancel();
}

void ArenaModel::startMatching() {
    log("竞技场房间中所有玩家开始匹配！");
    if (!room() || std::exchange(isMatching_, true))
        return;
    UpdateManager::instance().addTimerHandler(this, &ArenaModel::onSecond);
    dispatch("matchingChanged");
    // After a search without a result, a member can still be ready for the server, although his own room is idle.
    // He takes part in the next battle, too.
    RoomModel::setMatching(true);
}

void ArenaModel::stopMatching() {
    if (!std::exchange(isMatching_, false))
        return;
    log("房主取消匹配计时结束或开始战斗！");
    UpdateManager::instance().removeTimerHandler(this, &ArenaModel::onSecond);
    matchingSeconds_ = 0;
    dispatch("matchingChanged");
}

void ArenaModel::onSecond() {
    ++matchingSeconds_;
    dispatch("matchingChanged");
}

void ArenaModel::updateAfterFight() {
    if (auto* entry = session->playerEntry(); entry && entry->curActiveNum > 0)
        --entry->curActiveNum;
    if (room() && room()->state != RoomSmallJingVO::IDLE)
        requestCurrentRoom(joinServiceName());
    requestRankList();
}

void ArenaModel::requestRankList() {
    const auto people = std::ranges::count_if(session->seats->items(),
                                              [](const Value& seat) { return seat["userId"].toInt() > 0; });
    request("ArenaRankList", {{"type", people > 1 ? RankListVO::PAIRS : RankListVO::SINGLES}});
}

// Rankings and rewards ----------------------------------------------------------------------------------

void ArenaModel::addRewardServices() {
    addService("ArenaRankAward", Cmd::SPORT_AWARD, &ArenaModel::onRankAwards);
    addService("GET_RANK_AWARD", Cmd::GET_RANK_AWARD, &ArenaModel::onPersonalAwards);
}

void ArenaModel::onRankList(const Reply& reply) {
    const auto ranking = reply.value.to<RankListVO>();
    if (!ranking)
        return log("竞技场排行榜数据异常！");
    // On the ranking of the pairs, some servers also send the merit that a player has won alone. Others send
    // only the merit of pairs, but in the same field.
    if (reply.request["type"].toInt() == RankListVO::PAIRS)
        for (const auto& row : ranking->rankUnits)
            if (row->point2v2 != 0)
                row->point1v1 = 0;
    rankListData = ranking;
    winNum = reply.value["needWin"].toInt();
    rankListCollection->replaceAll(ranking->rankUnits);
    dispatch("rankListResult");
}

void ArenaModel::onRankAwards(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal()) {
        open_type = HALL;
        dispatch("rankAwardFailed");
        if (!reply.value.isNone())
            request("OpenArenaHall");
        return;
    }
    arenaAwardData = Value::object();
    for (const Value& period : reply.value["awardListVO"])
        readPeriodAwards(period);
    dispatch("rankAwardResult");
}

void ArenaModel::readPeriodAwards(const Value& period) {
    enum Kind { DAY = 1, WEEK, MONTH };
    const int kind = period["type_id"].toInt();
    if (kind < DAY || kind > MONTH)
        return;
    std::vector<Value> tiers;
    for (int tier = 1; tier <= (kind == MONTH ? MONTH_TIER_COUNT : 4); ++tier) {
        Value award = period["award_" + std::to_string(tier)];
        if (!award.isObject())
            continue;
        award.set("type", tier);
        if (kind != MONTH) {
            const ItemAmount item = parseItemAmount(award["awardE"].toText());
            award.set("itemId", item.id);
            award.set("num", item.number);
        }
        tiers.push_back(award);
    }
    const std::string name = kind == DAY ? "day" : kind == WEEK ? "week" : "month";
    arenaAwardData.set(name + "Time", dateAndTimeText(period["mtime"]));
    arenaAwardData.set(name + "Desc", period["active_desc"].toText());
    if (kind != MONTH)
        return (kind == DAY ? arenaDayAwardCollection : arenaWeekAwardCollection)->replaceAll(tiers);
    const auto secondHalf = tiers.begin() + std::min<std::ptrdiff_t>(std::ssize(tiers), MONTH_TIER_COUNT / 2);
    arenaMonthAwardCollection1->replaceAll(std::vector<Value>(tiers.begin(), secondHalf));
    arenaMonthAwardCollection2->replaceAll(std::vector<Value>(secondHalf, tiers.end()));
}

void ArenaModel::onPersonalAwards(const Reply& reply) {
    if (!reply.accepted())
        return dispatch("zeroDataResult");
    const Value personalAwards = reply.value["awardListVO"];
    const char* const periods[] = {"day", "week", "mon"};
    for (std::size_t index = 0; index < std::size(periods); ++index) {
        currentAwards[index]->replaceAll(awardsOf(personalAwards[std::string("cur_") + periods[index]]));
        nextAwards[index]->replaceAll(awardsOf(personalAwards[std::string("next_") + periods[index]]));
    }
    dispatch("getRankAwardResult", personalAwards);
}

// Shadows -----------------------------------------------------------------------------------------------

void ArenaModel::addShadowServices() {
    addPush(Cmd::SHADOW_BATTLE_OPEN, [this](const Reply& push) {
        if (push.value.isArray())
            dispatch("shadowBattleOpenResult", push.value);
    });
    addPush(Cmd::SHADOW_BATTLE_CLOSE, [this] { dispatch("shadowBattleCloseResult"); });
    const auto onStarted = [this](const Reply& reply) {
        dispatch("shadowBattleStartResult", reply.acceptedOrShowRefusal());
    };
    addService("SHADOW_BATTLE_START", Cmd::SHADOW_BATTLE_START, onStarted, {.dropsRepeats = true});
}

}  // namespace game::arena
