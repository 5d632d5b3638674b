// The room of the arena: the seats of two players, the time of the search for opponents, and the ranking for
// these fights.
#pragma once

#include "game/controls/rooms/InviteCanvas.h"
#include "game/controls/rooms/RoomChat.h"
#include "game/controls/rooms/RoomWin.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/parts/ArenaRoomRankCanvas.h"

namespace game::arena {

class ArenaRoomWin : public ViewOf<ArenaModel, RoomWin> {
protected:
    void initialize() override;
    void draw() override;
    bool mayOpenOrShowReason(const RoomSmallUnitVO& seat) const override;
    bool mayCloseOrShowReason(const RoomSmallUnitVO& seat) const override;

private:
    void addBackground();
    void addInvitations();
    void openInvitations();
    void showRank();
    void showMatching();
    void beatDrum();

    Ref<Container> matchingPanel;
    Ref<InviteCanvas> invitePopup;
    Ref<RoomChat> chat;
    Ref<CustomLabel> lblOpeningHours, lblRoomId, lblSeconds, lblPoints, lblRank;
    Ref<CustomButton> btnMain;
    Ref<ArenaRoomRankCanvas> rankPanel;
};

}  // namespace game::arena
