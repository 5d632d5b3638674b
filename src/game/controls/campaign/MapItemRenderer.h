// One mission of the campaign: a wooden board on two posts. When the player selects the mission, the board
// rises, and a fight button appears below it.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/records/map/ArmyInfoData.h"

namespace game {

/// The fight button raises "fightNpc" with {hero_order_id, type_army, map_id}. The window around the list
/// must keep the atlas "worldMap" loaded.
class MapItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 165;
    static constexpr double HEIGHT = 240;
    /// How far the selected board rises, in pixels. Its top is then above the cell.
    static constexpr double RISE_HEIGHT = 39;

    MapItemRenderer() { setSize(WIDTH, HEIGHT); }

    /// Shows the mission as not selected.
    virtual void modeOne();
    /// Shows the mission as selected, with the raised board and the fight button.
    virtual void modeTwo();

protected:
    void initialize() override;
    void draw() override;
    Ref<ArmyInfoData> dataVO() const;
    virtual void commitSelect();
    void commitData() override;
    virtual void clickHandler();
    /// Shows a lock if the mission is closed, and a stamp if the player has won it. If this changes while the
    /// cell shows the mission, an animation shows the change.
    void showState(const ArmyInfoData& mission);

    Ref<Image> imgBoard, imgOpponent, imgWonStamp, imgBattle;
    Ref<Panel> opponentPlate;
    /// The name of the opponent.
    Ref<CustomLabel> lblOpponent;
    /// The number of the mission in its chapter, such as "(3/10)".
    Ref<CustomLabel> lblNumber;
    Ref<CustomButton> btnFight;

private:
    void raiseBoard(double height);
    void animateStamp();
    void animateUnlocking();
    void setBrightness(double share);

    Ref<Container> board;
    Ref<Image> imgLock;
    Ref<Panel> numberPlate;
    Ref<Tween> riseTween, stampTween, unlockTween;
    Ref<ArmyInfoData> lastMission;
    bool showsOtherMission = true;
};

}  // namespace game
