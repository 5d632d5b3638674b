// The dungeons: a hall with rooms for two players, the battles in which they fight together, and the reward
// cards after a victory. The module exists as long as the game runs, because it also receives the invitations
// for all other features.
//
// It listens to these events:
// - "createCopyRoomRequest" with {copy_id, room_pass}: creates a room for a dungeon or a treasure map.
// - "findCopyRoomRequest" with {room_id, room_pass, copy_id}: the player joins this room.
// - "ForgetDraw": a battle begins that will bring cards. The cards of an earlier battle are no longer shown.
// - "LuckyDraw": shows the reward cards, for example after a floor of the tower. If the server has not sent
//   them yet, they are shown as soon as they arrive.
// - "AwaitDraw": the player has come back to a battle. If he wins it, the reward cards are shown.
// - "onRemoveBeInviteResult": the player has entered a room of another feature, where invitations would
//   disturb him. "againBeInviteResult": he has left it.
// - "ChallengeWithdrawn" with the id of a player who has invited the user to a friendly battle, but no longer
//   waits for an answer.
// - "CloseRoom": the connection is lost, so the player is no longer in his room.
// - "join_room" or "join_cangb": requests the player's room when he comes back to a battle.
// - "ResumeBattle": waits for this battle, after the request for the room.
//
// The new player's guide depends on these names and events:
// - "copyHallCanvas" contains "btnCreateRoom", and raises "openCreateCopyWin".
// - "copyCreateRoomWin" contains "btnConfirm", and raises "openCopyRoomWin".
// - CopyView raises "AddCreatRoomFinish" when "copyCreateRoomWin" opens.
//
// It answers the question "isBusy": whether the player is in a room, or sees reward cards.
//
// When the player accepts an invitation, other modules may receive an event:
// - For a room of the arena: "FindArenaRoom" on "arena".
// - For a dungeon, if the player is in a room of the arena: "isMatching" on "arena".
// - For a guild: "assentInviteRequest" with {family_id} on "corps".
#pragma once

#include "game/base/Module.h"

namespace game::copy {

class CopyModule : public Module {
public:
    static constexpr const char* NAME = "copy";

    CopyModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::copy
