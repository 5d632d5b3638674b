// What the server says of the hall, the player's room, invitations and the draw.
//
// It raises:
// "openCopyHallResult"; "copyHallRenewed" while it is looked at; "openCreateRoom" with the dungeons' first clears; "openCardSeeResult".
// "createCopyRoomResult" with whether the room is another than before; "createCopyRoomFailed" when none was
// made or changed; "closeCopyCreateRoomWinResult" when none was joined; "changeCopy" when the room has another
// dungeon.
// "closeCopyRoomResult" with the dungeon of the room that the player is out of.
// "beInviteResult" with an invitation; "sparFailed".
// "drawCardBeReadyResult"; "drawCard" with the RoomAction of a flip; "resetDrawCard" with the slot of a
// failed one.
#pragma once

#include "game/controls/rooms/RoomModel.h"
#include "game/records/copy/CardRollVO.h"
#include "game/records/room/LookCardsData.h"
#include "game/records/room/RoomBigJingVO.h"

namespace game::copy {

class CopyModel : public RoomModel {
public:
    CopyModel();
    void initialize() override;

    /// Null while the player is in no room.
    RoomSmallJingVO* copyRoomData() const { return room(); }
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

    Ref<RoomBigJingVO> copyHallData;
    /// What a treasure map may give: objects with `item_id` and `item_num`.
    const Ref<ListCollection> lcCopyAwardCollection = make<ListCollection>();
    const Ref<LookCardsData> lookPartnerCardData = make<LookCardsData>();
    /// The last roll, until it is shown.
    Ref<CardRollVO> luckyDrawData;

protected:
    void onMade(const Reply& reply) override;
    bool isRoom(const Value& room) const override;
    std::string_view joining() const override;
    bool prepare(RoomSmallJingVO& room) override;
    void onEntered(const Value& reply, bool isAnother) override;
    void onLeft(const RoomSmallJingVO& room) override;
    void onNotJoined(const Reply& reply) override;
    void onAction(const RoomAction& action) override;

private:
    void addDrawServices();
    void addInvitationServices();
    void onHall(const Reply& reply);
    void onDeck(const Reply& reply);

    /// Seat 2 as it was before the militia came or went.
    Ref<RoomSmallUnitVO> displaced;
};

}  // namespace game::copy
