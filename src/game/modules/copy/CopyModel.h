// The data of the dungeons: the hall, the player's room, the invitations, and the reward cards after a
// victory.
//
// It raises:
// - "openCopyHallResult" when the hall is loaded, and "copyHallRenewed" when its list is loaded again
// - "openCreateRoom" with the server's list of the dungeons that the player has won before
// - "openCardSeeResult" when the deck of another player is loaded
// - "createCopyRoomResult" when the player is in a room; the data is true if it is another room than before
// - "createCopyRoomFailed" when a room could not be created or changed
// - "closeCopyCreateRoomWinResult" when the player could not join a room
// - "changeCopy" when the owner has chosen another dungeon for the room
// - "closeCopyRoomResult" when the player has left a room, with the id of its dungeon
// - "beInviteResult" with an invitation
// - "sparFailed" when the friendly battle that the player has accepted does not begin
// - "drawCardBeReadyResult" when the reward cards have arrived
// - "drawCard" with the RoomAction when a player has turned over a card
// - "resetDrawCard" with the slot of a card that could not be turned over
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
    /// The id of the room's dungeon or treasure cave; 0 if the player is in no room.
    int copyId() const { return copyRoomData() ? copyRoomData()->copyId : 0; }
    /// Returns whether another player shares the room. The militia, a simulated player who helps in the first
    /// dungeon, does not count.
    bool hasPartnerBesidesMilitia() const;
    /// Returns whether the player can finish one more dungeon today.
    bool hasDungeonsLeft() const;
    /// Returns whether the owner can open this seat. Some dungeons are for fewer players.
    bool isOpenPos(int pos) const;

    /// In the first dungeon, the militia sits on seat 2. Call this before the request for another dungeon:
    /// the militia takes or leaves the seat if necessary. If the server refuses the change, seat 2 is
    /// restored.
    void updateMilitiaFor(int newCopyId);
    /// Counts a victory in the player's entry of the room, and raises "change" on `session`.
    /// `dungeonsFinishedBefore` is the number of dungeons that the player had finished today before the
    /// battle.
    void countFinishedDungeon(int dungeonsFinishedBefore);

    Ref<RoomBigJingVO> copyHallData;
    /// The possible rewards of the treasure cave in which the player is: objects with `item_id` and
    /// `item_num`.
    const Ref<ListCollection> lcCopyAwardCollection = make<ListCollection>();
    const Ref<LookCardsData> lookPartnerCardData = make<LookCardsData>();
    /// The reward cards that have arrived last. Null if no cards are waiting to be shown.
    Ref<CardRollVO> luckyDrawData;

protected:
    void onRoomCreated(const Reply& reply) override;
    bool isValidRoom(const Value& room) const override;
    std::string_view joinServiceName() const override;
    bool prepareRoom(RoomSmallJingVO& room) override;
    void onEntered(const Value& reply, bool isOtherRoom) override;
    void onLeft(const RoomSmallJingVO& room) override;
    void onNotJoined(const Reply& reply) override;
    void onAction(const RoomAction& action) override;

private:
    void addRewardCardServices();
    void addInvitationServices();
    void onHallReply(const Reply& reply);
    void onDeckReply(const Reply& reply);

    /// A copy of seat 2 from before updateMilitiaFor() has changed it. Null if there is nothing to restore.
    Ref<RoomSmallUnitVO> replacedSeat;
};

}  // namespace game::copy
