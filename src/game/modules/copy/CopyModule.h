// The dungeons: a hall of rooms for two, the battle side by side, and the draw of cards after it. The module
// lives as long as the run, since every invitation of the game comes to it.
//
// It hears:
// "createCopyRoomRequest" with {copy_id, room_pass}: a room for a treasure map.
// "findCopyRoomRequest" with {room_id, room_pass, copy_id}: the player joins that room.
// "ForgetDraw": a fight begins whose victory brings cards; those of an earlier one are no longer shown.
// "LuckyDraw": shows the cards that the server has rolled, or is about to, as after a floor of the tower.
// "AwaitDraw": a battle is taken up again, and if it is won and cards are rolled for it, they are shown.
// "onRemoveBeInviteResult" and "againBeInviteResult": the player has entered another feature's room, where
// invitations don't disturb him, and has left it.
// "ChallengeWithdrawn" with the id of a player who no longer waits for an answer to his challenge.
// "CloseRoom" when the line is lost; "join_room" or "join_cangb", then "ResumeBattle", when he is back.
//
// For the guide its parts have names: "copyHallCanvas" (raises "openCreateCopyWin") with "btnCreateRoom", and
// "copyCreateRoomWin" ("openCopyRoomWin") with "btnConfirm"; its window raises "AddCreatRoomFinish".
//
// It answers "isBusy": whether the player is in a room, or draws his cards after a battle.
//
// An invitation to a dungeon that the player accepts while he sits in the arena goes to "arena" as
// "isMatching"; one to a guild goes to "corps" as "assentInviteRequest" with {family_id}.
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
