// One stage, as a board on two posts. The chosen one rises above its fight button.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/records/map/ArmyInfoData.h"

namespace game {

/// Raises "fightNpc" with {hero_order_id, type_army, map_id}. Its list's window keeps the atlas "worldMap".
class MapItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 165;
    static constexpr double HEIGHT = 240;
    /// So far the chosen board stands above the others, and out of its cell.
    static constexpr double RISE = 39;

    MapItemRenderer() { setSize(WIDTH, HEIGHT); }

    /// The look of one that is not chosen, and of the chosen one.
    virtual void modeOne();
    virtual void modeTwo();

protected:
    void initialize() override;
    void draw() override;
    Ref<ArmyInfoData> dataVO() const;
    virtual void commitSelect();
    void commitData() override;
    virtual void clickHandler();
    /// Stamp, lock and colours. What has changed since this stage was last shown happens before the eyes.
    void showState(const ArmyInfoData& stage);

    Ref<Image> imgNodeBg, imgNode, imgPass, imgBattle;
    Ref<Panel> pnlNode;
    Ref<CustomLabel> lblTips, btnNumTips;
    Ref<CustomButton> mapBtn;

private:
    void raiseBoard(double height);
    void stampIt();
    void unlock();
    void setDaylight(double share);

    Ref<Container> board;
    Ref<Image> lock;
    Ref<Panel> numberPlate;
    Ref<Tween> rising, stamping, unlocking;
    Ref<ArmyInfoData> shown;
    bool isNewStage = true;
};

}  // namespace game
