#include "game/modules/copy/CopyModel.h"

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/FightStarter.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomInviteVO.h"

namespace game::copy {

namespace {

using Cmd = CopyCmd;
constexpr int IN_DUNGEON_ROOM = 1;

/// Whether something came; if not, the log says what is missing.
bool came(const Reply& reply, std::string_view what) {
    if (reply.value.isNone())
        log(std::string(what) + "数据异常！");
    return !reply.value.isNone();
}

bool succeeded(const Reply& reply, std::string_view what) {
    return came(reply, what) && reply.succeeded();
}

/// A reply that is only worth a word when it is a refusal.
auto tellRefusal(const char* what) {
    return [what](const Reply& reply) { succeeded(reply, what); };
}

void seatMilitia(RoomOccupant& seat) {
    seat.userId = MILITIA_ID;
    seat.userName = text("yijun");
    seat.userLevel = MILITIA_LEVEL;
    seat.career = 50;
    seat.sex = 1;
}

/// Whether a room's battle is being taken up again. Only the first answer after signing in is about that.
bool takeFightFlag() {
    int& flag = DataManager::userData->fight_flag;
    return (flag == IN_DUNGEON_BATTLE || flag == IN_TREASURE_BATTLE) && std::exchange(flag, 0);
}

}  // namespace

void CopyModel::initialize() {
    addService("open_hall", Cmd::DEST, Cmd::COPY_OPEN_HALL, &CopyModel::onHall);
    addService("getCopyFirst", Cmd::DEST, Cmd::COPY_FIRST, [this](const Reply& reply) {
        if (reply.succeeded() && !reply.value["listVO"].isNone())
            dispatch("openCreateRoom", reply.value["listVO"]);
    });
    addService("make_room", Cmd::DEST, Cmd::COPY_MAKE_ROOM, &CopyModel::onMade, {.once = true});
    addService("join_room", Cmd::DEST, Cmd::COPY_JOIN_ROOM,
               [this](const Reply& reply) { onJoined(reply, false); });
    addService("join_cangb", Cmd::DEST, Cmd::JOIN_CANGB,
               [this](const Reply& reply) { onJoined(reply, true); });
    addPush(Cmd::PUSHDEST, Cmd::COPY_PUSH_ROOM_JOIN,
            [this](const Reply& push) { onJoined(Reply(push.value, {}), false); });
    addService("openCardSee", Cmd::DEST, Cmd::OPEN_CARD_SEE, &CopyModel::onDeck);
    addRoomServices();
    addDrawServices();
    addInvitationServices();
    session->on("PutOut", this, &CopyModel::forgetRoom);
}

void CopyModel::addRoomServices() {
    const auto leadsTo = [this](RoomSmallJingVO::State state, const char* what) {
        return [=, this](const Reply& reply) {
            if (succeeded(reply, what))
                session->setState(state);
        };
    };
    addService("room_ready", Cmd::DEST, Cmd::COPY_ROOM_READY,
               leadsTo(RoomSmallJingVO::WAITS_FOR_BATTLE, "副本房间玩家准备"));
    addService("cancel_ready", Cmd::DEST, Cmd::COPY_CANCEL_READY,
               leadsTo(RoomSmallJingVO::IDLE, "副本房间玩家取消准备"));
    addService("cancel_match", Cmd::DEST, Cmd::COPY_CANCEL_MATCH,
               leadsTo(RoomSmallJingVO::IDLE, "副本房间房主取消匹配的"));
    const auto onStarted = [this](const Reply& reply) {
        if (succeeded(reply, "副本房间房主开始匹配的"))
            session->setState(RoomSmallJingVO::WAITS_FOR_BATTLE);
        else
            dispatch("startFailed");
    };
    addService("match_room", Cmd::DEST, Cmd::COPY_MATCH_ROOM, onStarted, {.once = true});
    addService("left_room", Cmd::DEST, Cmd::COPY_LEFT_ROOM, [this](const Reply& reply) {
        succeeded(reply, "离开副本房间") ? forgetRoom() : dispatch("leaveFailed");
    });
    addService("open_pos", Cmd::DEST, Cmd::COPY_ROOM_OPEN_POS, tellRefusal("副本房间房主打开关闭位置的"));
    addService("close_pos", Cmd::DEST, Cmd::COPY_ROOM_CLOSE_POS, tellRefusal("副本房间房主打开关闭位置的"));
    addService("change_pos", Cmd::DEST, Cmd::COPY_ROOM_CHANGE_POS, tellRefusal("副本房间玩家换位置"));
    addService("add_pass", Cmd::DEST, Cmd::COPY_ADD_PASS);
    addPush(Cmd::PUSHDEST, Cmd::COPY_PUSH_ACTION, [this](const Reply& push) {
        if (const auto action = push.value.to<RoomAction>(); came(push, "服务器推送竞技场") && action)
            onAction(*action);
    });
}

void CopyModel::addDrawServices() {
    addPush(Cmd::COMMONDEST, Cmd::CARD_ROLL_ACTION, [this](const Reply& push) {
        if (!came(push, "副本翻牌"))
            return;
        luckyDrawData = push.value.to<CardRollVO>();
        dispatch("drawCardBeReadyResult");
    });
    const auto onFlip = [this](const char* what) {
        return [=, this](const Reply& reply) {
            if (!succeeded(reply, what))
                dispatch("resetDrawCard", reply.request["x_pos"]);
        };
    };
    addService("OpenFreeCard", Cmd::DEST, Cmd::COPY_OPEN_FREE_CARD, onFlip("免费翻牌"), {.once = true});
    addService("OpenGoldCard", Cmd::DEST, Cmd::COPY_OPEN_GOLD_CARD, onFlip("元宝翻牌"), {.once = true});
}

void CopyModel::addInvitationServices() {
    addService("invite_list", Cmd::DEST, Cmd::COPY_INVITE_LIST, [this](const Reply& reply) {
        if (!succeeded(reply, "副本邀请列表") || !copyRoomData())
            return;
        log("副本房间邀请列表的数据！");
        session->setInvitable(reply.value["inviteList"], copyId());
    });
    addService("invite_user", Cmd::DEST, Cmd::COPY_INVITE_USER, tellRefusal("副本邀请玩家"));
    addPush(Cmd::COMMONDEST, Cmd::INVITE_ACTION, [this](const Reply& push) {
        if (const auto invitation = push.value.to<RoomInviteVO>(); came(push, "副本被邀请玩家") && invitation)
            dispatch("beInviteResult", invitation);
    });
    const auto onAccepted = [this](const Reply& reply) {
        if (!reply.succeeded())
            dispatch("sparFailed");
    };
    const auto onRejected = [](const Reply& reply) {
        if (reply.succeeded())
            hooks().showMessage("您拒绝了邀请");
    };
    const ServiceOptions options{.success = SuccessIf::NotZero};
    addService("friendShipAcceptTrainService", Cmd::SPAR_DEST, Cmd::ACCEPT_SPAR, onAccepted, options);
    addService("friendShipRejectTrainService", Cmd::SPAR_DEST, Cmd::REJECT_SPAR, onRejected, options);
}

void CopyModel::onHall(const Reply& reply) {
    if (!succeeded(reply, "返回副本大厅"))
        return;
    copyHallData = reply.value.to<RoomBigJingVO>();
    dispatch("openCopyHallResult");
}

void CopyModel::onMade(const Reply& reply) {
    if (came(reply, "返回创建副本房间") && reply.accepted() &&
        reply.value["smallRoom"]["copyId"].toInt() != 0)
        return enter(reply.value, false);
    if (const auto before = std::exchange(displaced, nullptr)) {
        *session->seat(2) = *before;
        session->seats->updateAll();
    }
    dispatch("createCopyRoomFailed");
    FightStarter::explain(reply);
}

void CopyModel::onJoined(const Reply& reply, bool isTreasureRoom) {
    const bool isResumed = takeFightFlag();
    const Value room = reply.value["smallRoom"];
    if (!came(reply, "返回加入副本房间") || !reply.accepted()) {
        onJoinFailed(isTreasureRoom);
        reply.succeeded();
    } else if (room["copyId"].toInt() != 0) {
        enter(reply.value, isResumed);
    } else {
        onJoinFailed(false);
        if (!room.isNone())
            hooks().showMessage(text("copy_bucunzai"));
    }
}

// Treasure rooms have no hall to go back to.
void CopyModel::onJoinFailed(bool isTreasureRoom) {
    dispatch("closeCopyCreateRoomWinResult");
    if (isTreasureRoom && !copyRoomData())
        ModuleManager::closeAllModule();
}

void CopyModel::enter(const Value& reply, bool isResumed) {
    const auto room = reply["smallRoom"].to<RoomSmallJingVO>();
    const bool isAnother = room->roomId != session->roomId(), hasMilitia = room->copyId == FIRST_DUNGEON;
    if (hasMilitia) {
        while (std::ssize(room->userList) < RoomSession::SEATS)
            room->userList.push_back(make<RoomSmallUnitVO>());
        seatMilitia(*room->userList[1]);
    }
    displaced = nullptr;
    DataManager::userData->room_flag = IN_DUNGEON_ROOM;
    lcCopyAwardCollection->replaceAll(reply["award"]);
    session->enter(room, hasMilitia);
    if (isResumed)
        session->resumeBattle();
    if (isAnother)
        ModuleManager::tell("chat", "SetRoomID", room->roomId);
    dispatch("createCopyRoomResult", isAnother);
}

// The server says it twice, by a reply and by a push.
void CopyModel::forgetRoom() {
    const int left = copyId();
    if (left == 0)
        return;
    displaced = nullptr;
    DataManager::userData->room_flag = 0;
    session->leave();
    ModuleManager::tell("chat", "SetRoomID", "");
    dispatch("closeCopyRoomResult", left);
}

void CopyModel::onAction(const RoomAction& action) {
    // The tower has draws too, without a room.
    if (action.action == RoomAction::FLIPPED)
        return dispatch("drawCard", action.clone());
    if (action.action != RoomAction::OTHER_DUNGEON || !copyRoomData())
        return session->apply(action);
    copyRoomData()->copyId = action.pos;
    dispatch("changeCopy");
}

void CopyModel::onDeck(const Reply& reply) {
    if (!succeeded(reply, "副本查看伙伴卡组"))
        return;
    LookCardsData& deck = *lookPartnerCardData;
    deck.cardList.clear();
    deck.cardsNum = 0;
    for (const Value& entry : reply.value["currentKitInfoVO"]["kit_card"]) {
        const auto card = DataManager::getCardByID(entry["cid"].toInt())->toObject().to<CardItemData>();
        card->num = entry["num"].toInt();
        deck.cardsNum += card->num;
        deck.cardList.push_back(card);
    }
    const auto* owner = copyRoomData() ? copyRoomData()->entryOf(reply.request["userid"].toInt()) : nullptr;
    deck.userName = owner ? owner->userName : "";
    log("邀请伙伴卡组的数据！");
    dispatch("openCardSeeResult");
}

bool CopyModel::hasRealPartner() const {
    return session->occupants() > 1 && copyId() != FIRST_DUNGEON;
}

bool CopyModel::hasRunsLeft() const {
    const auto* own = session->ownEntry();
    return !own || own->curActiveNum != own->maxActiveNum;
}

bool CopyModel::isOpenPos(int pos) const {
    const auto dungeon = DataManager::getCopyByID(isTreasure(copyId()) ? FIRST_DUNGEON : copyId());
    if (!dungeon || dungeon->needNum <= 0 || pos <= dungeon->needNum)
        return true;
    log("当前副本为" + std::to_string(dungeon->needNum) + "人副本");
    return false;
}

void CopyModel::swapPartnerFor(int wantedCopyId) {
    if (!copyRoomData() || (copyId() == FIRST_DUNGEON) == (wantedCopyId == FIRST_DUNGEON))
        return;
    const auto seat = session->seat(2);
    displaced = seat->clone();
    seat->clear();
    seat->close = 0;
    if (wantedCopyId == FIRST_DUNGEON)
        seatMilitia(*seat);
    session->seats->update(seat);
}

void CopyModel::countRun(int runsBefore) {
    auto* own = session->ownEntry();
    if (!own)
        return;
    own->curActiveNum = runsBefore + 1;
    own->curJingNum = freeFlipsAfter(own->curActiveNum);
    session->dispatch("change");
}

}  // namespace game::copy
