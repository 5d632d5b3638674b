// Covers the screen while a battle's pictures load.
//
//     BattleLoadingPanel::show(chapter);
//     BattleLoadingPanel::instance().setProgress(0.4);
//     BattleLoadingPanel::close();
#pragma once

#include "engine/display/Image.h"
#include "game/controls/windows/LoadingBar.h"

namespace game::battle {

class BattleLoadingPanel : public Control {
public:
    static BattleLoadingPanel& instance();
    /// Opens the panel above everything else, with a tip. `mapID` is the id of a chapter of the campaign: the
    /// first two chapters have tips of their own.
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
