#include "game/modules/copy/CopyModel.h"

#include "engine/core/Log.h"
#include "game/base/Say.h"
#include "game/controls/Create.h"
#include "game/controls/FightStarter.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/cardSet/DeckRules.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomInviteVO.h"

namespace game::copy {

namespace {

using Cmd = CopyCmd;

/// Returns whether the reply has a value. If it has none, writes to the log what is missing.
bool came(const Reply& reply, std::string_view what) {
    if (reply.value.isNone())
        log(std::string(what) + "数据异常！");
    return !reply.value.isNone();
}

bool succeeded(const Reply& reply, std::string_view what) {
    return came(reply, what) && reply.acceptedOrTold();
}

// Stores the number of the player's room in a treasure cave, or 0 if he is in no such room.
void joinVoices(int room) {
    DataManager::userData->room_id = room;
    DataManager::userData->room_name = room ? std::to_string(room) : "";
}

void seatMilitia(RoomOccupant& seat) {
    seat.userId = MILITIA_ID;
    seat.userName = text("yijun");
    seat.userLevel = MILITIA_LEVEL;
    seat.career = 50;
    seat.sex = 1;
}

}  // namespace

CopyModel::CopyModel()
    : RoomModel({.flag = IN_DUNGEON,
                 .fightFlags = {IN_DUNGEON_BATTLE, IN_TREASURE_BATTLE},
                 .dest = Cmd::DEST,
                 .pushDest = Cmd::PUSHDEST,
                 .pushAction = Cmd::COPY_PUSH_ACTION,
                 .isWaitingText = "copy_zhunbeizhuangtai"}) {
}

void CopyModel::initialize() {
    RoomModel::initialize();
    addJoining("join_cangb", Cmd::JOIN_CANGB);
    addService("open_hall", Cmd::DEST, Cmd::COPY_OPEN_HALL, &CopyModel::onHall);
    addRenewal([this](const Reply& reply) {
        if (!reply.accepted())
            return;
        copyHallData = reply.value.to<RoomBigJingVO>();
        dispatch("copyHallRenewed");
    });
    addService("getCopyFirst", Cmd::DEST, Cmd::COPY_FIRST, [this](const Reply& reply) {
        if (reply.acceptedOrTold() && !reply.value["listVO"].isNone())
            dispatch("openCreateRoom", reply.value["listVO"]);
    });
    addService("openCardSee", Cmd::DEST, Cmd::OPEN_CARD_SEE, &CopyModel::onDeck);
    addService("add_pass", Cmd::DEST, Cmd::COPY_ADD_PASS);
    addDrawServices();
    addInvitationServices();
}

void CopyModel::addDrawServices() {
    addPush(Cmd::COMMONDEST, Cmd::CARD_ROLL_ACTION, [this](const Reply& push) {
        const auto roll = push.value.to<CardRollVO>();
        if (!roll)
            return log("副本翻牌数据异常！");
        luckyDrawData = roll;
        dispatch("drawCardBeReadyResult");
    });
    const auto onFlip = [this](const char* what) {
        return [=, this](const Reply& reply) {
            if (!succeeded(reply, what))
                dispatch("resetDrawCard", reply.request["x_pos"]);
        };
    };
    // The player has only a few seconds, so nothing covers the cards while the client waits for a reply. A
    // second request must be possible before the first reply: the push with the first result may come
    // earlier, and then the row requests the next card.
    constexpr ServiceOptions FLIP{.covers = false, .spends = true};
    addService("OpenFreeCard", Cmd::DEST, Cmd::COPY_OPEN_FREE_CARD, onFlip("免费翻牌"), FLIP);
    addService("OpenGoldCard", Cmd::DEST, Cmd::COPY_OPEN_GOLD_CARD, onFlip("元宝翻牌"), FLIP);
}

void CopyModel::addInvitationServices() {
    addService("invite_list", Cmd::DEST, Cmd::COPY_INVITE_LIST, [this](const Reply& reply) {
        if (!succeeded(reply, "副本邀请列表") || !copyRoomData())
            return;
        log("副本房间邀请列表的数据！");
        session->setInvitable(reply.value["inviteList"], copyId());
    });
    addPush(Cmd::COMMONDEST, Cmd::INVITE_ACTION, [this](const Reply& push) {
        if (const auto invitation = push.value.to<RoomInviteVO>(); came(push, "副本被邀请玩家") && invitation)
            dispatch("beInviteResult", invitation);
    });
    const auto onAccepted = [this](const Reply& reply) {
        if (!reply.acceptedOrTold())
            dispatch("sparFailed");
    };
    const auto onRejected = [](const Reply& reply) {
        if (reply.acceptedOrTold())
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
    if (reply.value.isNone())
        return locate(isTreasure(reply.request["copy_id"].toInt()) ? "join_cangb" : "join_room");
    if (reply.accepted() && isRoom(reply.value["smallRoom"]))
        return enter(reply.value);
    if (const auto before = std::exchange(displaced, nullptr)) {
        *session->seat(2) = *before;
        session->seats->updateAll();
    }
    dispatch("createCopyRoomFailed");
    FightStarter::explain(reply);
}

bool CopyModel::isRoom(const Value& room) const {
    return room["copyId"].toInt() != 0;
}

std::string_view CopyModel::joining() const {
    return isTreasure(copyId()) ? "join_cangb" : "join_room";
}

// There is no hall for the rooms of treasure maps, so the player goes back to the city.
void CopyModel::onNotJoined(const Reply& reply) {
    dispatch("closeCopyCreateRoomWinResult");
    if (isTreasure(reply.request["copy_id"].toInt()) && !copyRoomData())
        ModuleManager::closeAllModule();
    if (reply.accepted() && !reply.value["smallRoom"].isNone())
        say("copy_bucunzai");
}

bool CopyModel::prepare(RoomSmallJingVO& room) {
    displaced = nullptr;
    if (room.copyId != FIRST_DUNGEON)
        return false;
    while (std::ssize(room.userList) < RoomSession::SEATS)
        room.userList.push_back(make<RoomSmallUnitVO>());
    seatMilitia(*room.userList[1]);
    return true;
}

void CopyModel::onEntered(const Value& reply, bool isAnother) {
    lcCopyAwardCollection->replaceAll(reply["award"]);
    joinVoices(isTreasure(copyId()) ? session->roomId() : 0);
    dispatch("createCopyRoomResult", isAnother);
}

void CopyModel::onLeft(const RoomSmallJingVO& room) {
    displaced = nullptr;
    joinVoices(0);
    dispatch("closeCopyRoomResult", room.copyId);
}

void CopyModel::onAction(const RoomAction& action) {
    // The cards of the tower are drawn without a room, so handle them first.
    if (action.action == RoomAction::FLIPPED)
        return dispatch("drawCard", action.clone());
    if (action.action != RoomAction::OTHER_DUNGEON || !copyRoomData())
        return RoomModel::onAction(action);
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
        card->num = copiesIn(entry);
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
    own->curActiveNum = Value(std::int64_t{runsBefore} + 1).toInt();
    own->curJingNum = freeFlipsAfter(own->curActiveNum);
    session->dispatch("change");
}

}  // namespace game::copy
