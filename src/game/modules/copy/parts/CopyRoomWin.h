// The window of a room for a dungeon or a treasure cave: two seats, the players who can be invited, and the
// main button.
//
// Raises "changeCopy" when the owner wants to choose another dungeon.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/rooms/RoomChat.h"
#include "game/controls/rooms/RoomWin.h"
#include "game/modules/copy/CopyModel.h"

namespace game::copy {

class CopyRoomWin : public ViewOf<CopyModel, RoomWin> {
protected:
    void initialize() override;
    void draw() override;
    bool mayOpenOrShowReason(const RoomSmallUnitVO& seat) const override;
    bool mayCloseOrShowReason(const RoomSmallUnitVO& seat) const override;
    /// Returns whether the player can finish one more dungeon today. If he can't, a message tells him why.
    bool mayFightOrShowReason() const override;

private:
    void addScenery();
    /// Requests the deck of the other player on this seat. Does nothing if areHiddenFeaturesShown() is false.
    void onPlayerTap(Event& event);
    void addDungeonParts();
    void addTreasureParts();
    void addInvitePanel();

    void showScene(int scene);
    void showDungeon();
    void showTreasure();
    void setAnimated(bool isOn);

    void onInvite(Event& event);

    Ref<Container> scenery, dungeonParts, treasureParts;
    Ref<Image> imgDungeon, imgTreasure, buttonRays;
    std::vector<Ref<Image>> torches;
    Ref<CustomLabel> lblRoomId, lblDungeonsLeft;
    Ref<CustomButton> btnChange;
    Ref<RoomChat> chat;
    int shownScene = 0;
    Ref<DelayedCall> flickerTimer;
    double flickerSeconds = 0;
};

}  // namespace game::copy
