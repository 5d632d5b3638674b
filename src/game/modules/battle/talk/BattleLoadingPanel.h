// Covers the screen while a battle's pictures load.
//
//     BattleLoadingPanel::show(mapID);
//     BattleLoadingPanel::instance().setProgress(0.4);
//     BattleLoadingPanel::close();
#pragma once

#include "engine/display/Image.h"
#include "game/controls/windows/LoadingBar.h"

namespace game::battle {

class BattleLoadingPanel : public Control {
public:
    static BattleLoadingPanel& instance();
    /// Opens the panel above everything else, with a tip for players who are in this chapter of the campaign.
    static void show(int mapID);
    static void close();

    BattleLoadingPanel();

    /// Shows the progress, from 0 to 1.
    void setProgress(double ratio);

private:
    Ref<LoadingAlert> bar;
    Ref<FrameClip> runner;
    Ref<CustomLabel> tip;
};

}  // namespace game::battle
