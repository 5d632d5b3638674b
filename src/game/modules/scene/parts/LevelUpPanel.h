// Tells that the player has reached a new level, and what it brings.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/records/scene/LevelUpData.h"

namespace game::scene {

/// Leaves when its light has burnt out, or with a tap elsewhere.
class LevelUpPanel : public Control {
public:
    LevelUpPanel();

    void setData(Ref<LevelUpData> data);

protected:
    void initialize() override;
    void draw() override;

private:
    void onShown();
    void onHidden();

    Ref<LevelUpData> gains;
    Ref<Panel> background;
    Ref<engine::FrameClip> light;
    Ref<CustomLabel> level, hp, cards;
};

}  // namespace game::scene
