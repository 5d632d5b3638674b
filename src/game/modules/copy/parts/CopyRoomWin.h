// The room: two seats before the dungeon's gate, whom to invite, and the one button that starts or readies.
//
// It raises "changeCopy"; its requests bubble, each with `room_id`.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/TabWindow.h"

namespace game::copy {

class CopyModel;

class CopyRoomWin : public TabWindow {
public:
    /// Whether the player may leave or move. If not, he is told why.
    bool isMatching() const;
    /// Whether he may still enter today. If not, he is told so.
    bool isCopy() const;

protected:
    void initialize() override;
    void draw() override;
    void onTriggeredClose() override;

private:
    CopyModel& rooms() const;
    void addGateway();
    void addSeats();
    void addDungeonParts();
    void addTreasureParts();
    void addInvitePanel();

    void showScene(int scene);
    void showDungeon();
    void showTreasure();
    void showMainButton();
    void animate(bool isOn);

    void ask(std::string_view request, Value fields = Value::object());
    void onMainButton();
    void onInvite(Event& event);

    Ref<Container> gateway, dungeonParts, treasureParts;
    Ref<Image> imgDungeon, imgTreasure, beacon;
    std::vector<Ref<Image>> torches;
    Ref<CustomLabel> lblRoomId, lblCount;
    Ref<CustomButton> btnChange, btnMain;
    int shownScene = 0;
    Ref<DelayedCall> flicker;
    double age = 0;
};

}  // namespace game::copy
