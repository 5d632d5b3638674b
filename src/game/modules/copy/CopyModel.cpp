/*
 * Turns the server's replies and pushes about dungeons and treasure caves into stored data and
 * events. Services and pushes are registered once in initialize(); the room's own life cycle
 * arrives through the hooks overridden from RoomModel. A handler checks its reply, stores the
 * data, and only then raises an event, so listeners can read the model at once. A change of
 * dungeon spans several calls: updateMilitiaFor() alters seat 2 and keeps a copy, then
 * onRoomCreated() restores it on refusal, while prepareRoom() and onLeft() discard it.
 */
#include "game/modules/copy/CopyModel.h"

#include "engine/core/Log.h"
#include "game/base/Notices.h"
#include "game/controls/Create.h"
#include "game/controls/FightStarter.h"
#include "game/controls/decks/DeckModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomInviteVO.h"

namespace game::copy {

namespace {

using Cmd = CopyCmd;

/// Returns whether the reply has a value. If it has none, writes to the log what is missing.
bool hasValue(const Reply& reply, std::string_view description) {
    if (reply.value.isNone())
        log(std::string(description) + "数据异常！");
    return !reply.value.isNone();
}

// The order matters: a reply without a value is only logged, and its acceptance is not examined.
bool succeeded(const Reply& reply, std::string_view description) {
    return hasValue(reply, description) && reply.acceptedOrShowRefusal();
}

// Stores the number of the player's room in a treasure cave, or 0 if he is in no such room.
void storeTreasureRoom(int roomId) {
    // Number and name change together: room 12 gives the name "12", while 0 gives an empty name.
    DataManager::userData->room_id = roomId;
    DataManager::userData->room_name = roomId ? std::to_string(roomId) : "";
}

// Writes only these five fields. updateMilitiaFor() therefore clears the seat first, so that
// nothing of the former occupant remains.
void seatMilitia(RoomOccupant& seat) {
    seat.userId = MILITIA_ID;
    seat.userName = text("yijun");
    seat.userLevel = MILITIA_LEVEL;
    seat.career = CareerData::NO_CAREER;
    seat.sex = 1;
}

}  // namespace

CopyModel::CopyModel()
    : RoomModel({.roomFlag = IN_DUNGEON,
                 .fightFlags = {UserData::DUNGEON_BATTLE, UserData::TREASURE_CAVE_BATTLE},
                 .dest = Cmd::DEST,
                 .pushAction = Cmd::COPY_PUSH_ACTION,
                 .waitingTextKey = "copy_zhunbeizhuangtai"}) {
}

void CopyModel::initialize() {
    RoomModel::initialize();
    // Treasure caves are joined through a service of their own. Its name must match the one that
    // joinServiceName() and onRoomCreated() use.
    addJoinService("join_cangb", Cmd::JOIN_CANGB);
    addService("open_hall", Cmd::COPY_OPEN_HALL, &CopyModel::onHallReply);
    // A refused refresh keeps the old list and shows no message, unlike onHallReply(), which
    // answers the player's own request.
    addHallRefresh([this](const Reply& reply) {
        if (!reply.accepted())
            return;
        copyHallData = reply.value.to<RoomBigJingVO>();
        dispatch("copyHallRenewed");
    });
    // An accepted reply without "listVO" raises no event, so the window for choosing a dungeon
    // stays closed.
    addService("getCopyFirst", Cmd::COPY_FIRST, [this](const Reply& reply) {
        if (reply.acceptedOrShowRefusal() && !reply.value["listVO"].isNone())
            dispatch("openCreateRoom", reply.value["listVO"]);
    });
    addService("openCardSee", Cmd::OPEN_CARD_SEE, &CopyModel::onDeckReply);
    addService("add_pass", Cmd::COPY_ADD_PASS);
    addRewardCardServices();
    addInvitationServices();
}

void CopyModel::addRewardCardServices() {
    addPush(Cmd::CARD_ROLL_ACTION, [this](const Reply& push) {
        const auto roll = push.value.to<CardRollVO>();
        // Data that can't be converted leaves the earlier cards in luckyDrawData and raises
        // nothing.
        if (!roll)
            return log("副本翻牌数据异常！");
        luckyDrawData = roll;
        dispatch("drawCardBeReadyResult");
    });
    // Builds a handler for each kind of flip. It acts only on failure, and takes the slot from the
    // request. A successful flip is reported by the FLIPPED action in onAction().
    const auto onFlip = [this](const char* description) {
        return [=, this](const Reply& reply) {
            if (!succeeded(reply, description))
                dispatch("resetDrawCard", reply.request["x_pos"]);
        };
    };
    // Nothing covers the cards while the client waits for a reply, so that the player can already tap the
    // next card.
    constexpr ServiceOptions FLIP_OPTIONS{.coversScreen = false, .spends = true};
    addService("OpenFreeCard", Cmd::COPY_OPEN_FREE_CARD, onFlip("免费翻牌"), FLIP_OPTIONS);
    addService("OpenGoldCard", Cmd::COPY_OPEN_GOLD_CARD, onFlip("元宝翻牌"), FLIP_OPTIONS);
}

void CopyModel::addInvitationServices() {
    // The player may have left his room before the list arrives. It is then dropped, because the
    // list belongs to the room's dungeon.
    addService("invite_list", Cmd::COPY_INVITE_LIST, [this](const Reply& reply) {
        if (!succeeded(reply, "副本邀请列表") || !copyRoomData())
            return;
        log("副本房间邀请列表的数据！");
        session->setInvitablePlayers(reply.value["inviteList"], copyId());
    });
    addPush(Cmd::INVITE_ACTION, [this](const Reply& push) {
        const auto invitation = push.value.to<RoomInviteVO>();
        // Both checks are needed: a push can have a value that still does not convert to an
        // invitation.
        if (!hasValue(push, "副本被邀请玩家") || !invitation)
            return;
        // Some servers send the same code for guilds and for rooms of the arena. Only guilds have a guild's id.
        if (invitation->roomCode == RoomInviteVO::GUILD && !invitation->family_id && invitation->roomId)
            invitation->roomCode = RoomInviteVO::ENCOUNTER;
        dispatch("beInviteResult", invitation);
    });
    const auto onAccepted = [this](const Reply& reply) {
        if (!reply.acceptedOrShowRefusal())
            dispatch("sparFailed");
    };
    const auto onRejected = [](const Reply& reply) {
        if (reply.acceptedOrShowRefusal())
            hooks().showMessage("您拒绝了邀请");
    };
    const ServiceOptions options{.success = SuccessIf::NotZero};
    addService("friendShipAcceptTrainService", Cmd::ACCEPT_SPAR, onAccepted, options);
    addService("friendShipRejectTrainService", Cmd::REJECT_SPAR, onRejected, options);
}

void CopyModel::onHallReply(const Reply& reply) {
    if (!succeeded(reply, "返回副本大厅"))
        return;
    copyHallData = reply.value.to<RoomBigJingVO>();
    dispatch("openCopyHallResult");
}

// A reply without a value does not tell whether the room exists, so the current room is requested.
// The kind of room comes from the request, because copyId() still describes the room from before,
// or is 0.
void CopyModel::onRoomCreated(const Reply& reply) {
    if (reply.value.isNone())
        return requestCurrentRoom(isTreasureCave(reply.request["copy_id"].toInt()) ? "join_cangb"
                                                                                   : "join_room");
    // Acceptance alone is not enough: a reply whose room has copyId 0 is handled as a failure.
    if (reply.accepted() && isValidRoom(reply.value["smallRoom"]))
        return enter(reply.value);
    // The exchange empties replacedSeat, so one copy is restored at most once. The content is
    // assigned to the existing seat object, which stays in the collection, and updateAll() then
    // announces the change.
    if (const auto formerSeat = std::exchange(replacedSeat, nullptr)) {
        *session->seat(2) = *formerSeat;
        session->seats->updateAll();
    }
    dispatch("createCopyRoomFailed");
    FightStarter::explainRefusal(reply);
}

bool CopyModel::isValidRoom(const Value& room) const {
    return room["copyId"].toInt() != 0;
}

std::string_view CopyModel::joinServiceName() const {
    return isTreasureCave(copyId()) ? "join_cangb" : "join_room";
}

// There is no hall for the rooms of treasure caves, so the player goes back to the city.
void CopyModel::onNotJoined(const Reply& reply) {
    dispatch("closeCopyCreateRoomWinResult");
    // The request tells the kind of room, since without a room copyId() is 0. A player who still
    // has a room keeps his windows.
    if (isTreasureCave(reply.request["copy_id"].toInt()) && !copyRoomData())
        ModuleManager::closeAllModule();
    if (reply.accepted() && !reply.value["smallRoom"].isNone())
        showNotice("copy_bucunzai");
}

// Fresh room data replaces the local seats, so the copy of seat 2 is outdated and must go. Returns
// true only if the militia was added to the room.
bool CopyModel::prepareRoom(RoomSmallJingVO& room) {
    replacedSeat = nullptr;
    if (room.copyId != FIRST_DUNGEON_ID)
        return false;
    // The list may hold only the owner. Filling it up guarantees that index 1, which is seat 2,
    // exists below.
    while (std::ssize(room.userList) < RoomSession::SEAT_COUNT)
        room.userList.push_back(make<RoomSmallUnitVO>());
    seatMilitia(*room.userList[1]);
    return true;
}

void CopyModel::onEntered(const Value& reply, bool isOtherRoom) {
    lcCopyAwardCollection->replaceAll(reply["award"]);
    // Entering a dungeon stores 0, which also clears the number of an earlier treasure cave.
    storeTreasureRoom(isTreasureCave(copyId()) ? session->roomId() : 0);
    dispatch("createCopyRoomResult", isOtherRoom);
}

// Without this reset, a later refusal could put an occupant of the old room on seat 2.
void CopyModel::onLeft(const RoomSmallJingVO& room) {
    replacedSeat = nullptr;
    storeTreasureRoom(0);
    dispatch("closeCopyRoomResult", room.copyId);
}

void CopyModel::onAction(const RoomAction& action) {
    // After a floor of the tower, players turn over reward cards without a room. So handle this action first.
    if (action.action == RoomAction::FLIPPED)
        return dispatch("drawCard", action.clone());
    if (action.action != RoomAction::DUNGEON_CHANGED || !copyRoomData())
        return RoomModel::onAction(action);
    // For this action, `pos` carries the id of the new dungeon. It is stored first, so that
    // listeners to "changeCopy" already see it in copyId().
    copyRoomData()->copyId = action.pos;
    dispatch("changeCopy");
}

void CopyModel::onDeckReply(const Reply& reply) {
    if (!succeeded(reply, "副本查看伙伴卡组"))
        return;
    LookCardsData& deck = *lookPartnerCardData;
    deck.cardList = cardsInList(reply.value["currentKitInfoVO"]["kit_card"]);
    // Counts copies, not entries: two entries with `num` 2 and 1 give 3.
    deck.cardsNum = 0;
    for (const auto& card : deck.cardList)
        deck.cardsNum += card->num;
    // The name is looked up among the users of the current room. It stays empty if there is no
    // room or the owner of the deck is not in it.
    const auto* owner = copyRoomData() ? copyRoomData()->findUser(reply.request["userid"].toInt()) : nullptr;
    deck.userName = owner ? owner->userName : "";
    log("邀请伙伴卡组的数据！");
    dispatch("openCardSeeResult");
}

// In the first dungeon the answer is false at any player count.
bool CopyModel::hasPartnerBesidesMilitia() const {
    return session->playerCount() > 1 && copyId() != FIRST_DUNGEON_ID;
}

// Treasure caves don't count as dungeons. The server has checked their own limit when the player used his map.
bool CopyModel::hasDungeonsLeft() const {
    // Without an entry for the player, no limit is applied. With 3 of 4 finished he can go on;
    // with 4 of 4 he can't.
    const auto* playerEntry = session->playerEntry();
    return !playerEntry || isTreasureCave(copyId()) || playerEntry->curActiveNum != playerEntry->maxActiveNum;
}

// A treasure cave borrows the limit of the first dungeon. An unknown dungeon, or a `needNum` of 0
// or less, sets no limit. With `needNum` 1, seat 1 can be opened but seat 2 can't.
bool CopyModel::isOpenPos(int pos) const {
    const auto dungeon = DataManager::getCopyByID(isTreasureCave(copyId()) ? FIRST_DUNGEON_ID : copyId());
    if (!dungeon || dungeon->needNum <= 0 || pos <= dungeon->needNum)
        return true;
    log("当前副本为" + std::to_string(dungeon->needNum) + "人副本");
    return false;
}

// Acts only when exactly one of the two dungeons is the first one. A change between two later
// dungeons leaves a real partner on his seat.
void CopyModel::updateMilitiaFor(int newCopyId) {
    if (!copyRoomData() || (copyId() == FIRST_DUNGEON_ID) == (newCopyId == FIRST_DUNGEON_ID))
        return;
    const auto seat = session->seat(2);
    // The seat is changed in place below, so the backup must be a clone taken before clear().
    replacedSeat = seat->clone();
    seat->clear();
    seat->close = 0;
    if (newCopyId == FIRST_DUNGEON_ID)
        seatMilitia(*seat);
    session->seats->update(seat);
}

// Starts from the count before the battle, not from the current entry. With 2 before, the result
// is 3 even if the entry already says 3, so a victory is not counted twice.
void CopyModel::countFinishedDungeon(int dungeonsFinishedBefore) {
    auto* playerEntry = session->playerEntry();
    if (!playerEntry)
        return;
    // The sum is formed in 64 bits, because adding 1 to the largest int would overflow. The free
    // flips depend on the new count and must follow it.
    playerEntry->curActiveNum = Value(std::int64_t{dungeonsFinishedBefore} + 1).toInt();
    playerEntry->curJingNum = freeFlipCount(playerEntry->curActiveNum);
    session->dispatch("change");
}

}  // namespace game::copy
