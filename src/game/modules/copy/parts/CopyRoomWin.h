// The room: two seats before the dungeon's gate, whom to invite, and the one button that starts or readies.
//
// It raises "changeCopy".
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/rooms/RoomChat.h"
#include "game/controls/rooms/RoomWin.h"

namespace game::copy {

class CopyModel;

class CopyRoomWin : public RoomWin {
protected:
    void initialize() override;
    void draw() override;
    bool mayOpen(const RoomSmallUnitVO& seat) const override;
    bool mayClose(const RoomSmallUnitVO& seat) const override;
    /// Whether he may still enter today.
    bool mayFight() const override;

private:
    CopyModel& rooms() const;
    void addGateway();
    /// Another player's deck, where all doors are open.
    void onLook(Event& event);
    void addDungeonParts();
    void addTreasureParts();
    void addInvitePanel();

    void showScene(int scene);
    void showDungeon();
    void showTreasure();
    void animate(bool isOn);

    void onInvite(Event& event);

    Ref<Container> gateway, dungeonParts, treasureParts;
    Ref<Image> imgDungeon, imgTreasure, beacon;
    std::vector<Ref<Image>> torches;
    Ref<CustomLabel> lblRoomId, lblCount;
    Ref<CustomButton> btnChange;
    Ref<RoomChat> chat;
    int shownScene = 0;
    Ref<DelayedCall> flicker;
    double age = 0;
};

}  // namespace game::copy
