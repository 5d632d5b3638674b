// What the server says of the hall, the player's room, invitations and the draw.
//
// It raises:
// "openCopyHallResult"; "openCreateRoom" with the dungeons' first clears; "openCardSeeResult".
// "createCopyRoomResult" with whether the room is another than before; "createCopyRoomFailed" when none was
// made or changed; "closeCopyCreateRoomWinResult" when none was joined.
// "changeCopy" when the room has another dungeon; "startFailed"; "leaveFailed".
// "closeCopyRoomResult" with the dungeon of the room that the player is out of.
// "beInviteResult" with an invitation; "sparFailed".
// "drawCardBeReadyResult"; "drawCard" with the RoomAction of a flip; "resetDrawCard" with the slot of a
// failed one.
#pragma once

#include "game/base/Model.h"
#include "game/controls/rooms/RoomSession.h"
#include "game/records/copy/CardRollVO.h"
#include "game/records/room/LookCardsData.h"
#include "game/records/room/RoomBigJingVO.h"

namespace game::copy {

class CopyModel : public Model {
public:
    void initialize() override;

    /// Null while the player is in no room.
    RoomSmallJingVO* copyRoomData() const { return session->room(); }
    /// 0 without a room.
    int copyId() const { return copyRoomData() ? copyRoomData()->copyId : 0; }
    bool hasRealPartner() const;
    bool hasRunsLeft() const;
    /// Whether the dungeon takes so many players.
    bool isOpenPos(int pos) const;

    /// Shows the militia coming or going with the dungeon that is about to be asked for. A refusal undoes it.
    void swapPartnerFor(int wantedCopyId);
    /// After a victory, for a player who had so many runs before it.
    void countRun(int runsBefore);
    /// The player is out of his room, whoever says so.
    void forgetRoom();

    const Ref<RoomSession> session = make<RoomSession>();
    Ref<RoomBigJingVO> copyHallData;
    /// What a treasure map may give: objects with `item_id` and `item_num`.
    const Ref<ListCollection> lcCopyAwardCollection = make<ListCollection>();
    const Ref<LookCardsData> lookPartnerCardData = make<LookCardsData>();
    /// The last roll, until it is shown.
    Ref<CardRollVO> luckyDrawData;

private:
    void addRoomServices();
    void addDrawServices();
    void addInvitationServices();
    void onHall(const Reply& reply);
    void onMade(const Reply& reply);
    void onJoined(const Reply& reply, bool isTreasureRoom);
    void onJoinFailed(bool isTreasureRoom);
    void enter(const Value& reply, bool isResumed);
    void onAction(const RoomAction& action);
    void onDeck(const Reply& reply);

    /// Seat 2 as it was before the militia came or went.
    Ref<RoomSmallUnitVO> displaced;
};

}  // namespace game::copy
