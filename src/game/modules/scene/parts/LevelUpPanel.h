// Shows the player's new level, how much more life it gives him, and how many more cards his decks can hold.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/records/scene/LevelUpData.h"

namespace game::scene {

/// Closes itself at the end of its animation, or when the player taps outside.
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

    Ref<LevelUpData> levelGains;
    Ref<Panel> background;
    Ref<engine::FrameClip> light;
    Ref<CustomLabel> levelLabel, hpGainLabel, cardGainLabel;
};

}  // namespace game::scene
