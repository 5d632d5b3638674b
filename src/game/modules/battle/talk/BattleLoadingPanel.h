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
    /// Over everything, at 0, with a tip for somebody who last opened this chapter of the campaign.
    static void show(int mapID);
    static void close();

    BattleLoadingPanel();

    /// From 0 to 1: the bar, its text and the runner.
    void setProgress(double ratio);

private:
    Ref<LoadingAlert> bar;
    Ref<FrameClip> runner;
    Ref<CustomLabel> tip;
};

}  // namespace game::battle
