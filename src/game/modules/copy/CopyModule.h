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
// - "CloseRoom": the connection is lost. When the player comes back to a battle, "join_room" or "join_cangb"
//   requests his room, and then "ResumeBattle" waits for the battle.
//
// The new player's guide finds these parts by their names: "copyHallCanvas" (raises "openCreateCopyWin") with
// "btnCreateRoom", and "copyCreateRoomWin" (raises "openCopyRoomWin") with "btnConfirm". The window raises
// "AddCreatRoomFinish".
//
// It answers the question "isBusy": whether the player is in a room, or sees reward cards.
//
// Some accepted invitations lead to other features. An invitation to a room of the arena goes to "arena" as
// "FindArenaRoom". If the player is in a room of the arena, an invitation to a dungeon goes to "arena" as
// "isMatching". An invitation to a guild goes to "corps" as "assentInviteRequest" with {family_id}.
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
