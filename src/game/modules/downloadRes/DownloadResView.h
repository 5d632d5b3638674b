// The screen that the player sees while resources are checked and downloaded. It shows a picture, the
// progress and tips.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "kit/ProgressBar.h"

namespace game::downloadRes {

class DownloadResView : public View {
public:
    DownloadResView();

    void setStateLabel(const std::string& text);
    void setProgress(double progress);
    void setAssetsNumData(const std::string& text);
    void setTips(const std::string& text);
    /// From now on, the same tip stays on the screen.
    void stopTips();

protected:
    void initialize() override;
    void draw() override;

private:
    void showRandomTip();
    void showLine(CustomLabel& line, const std::string& text);

    std::string stateText;
    std::string countText;
    std::string tipText;
    double progress = 0;
    Ref<ProgressBar> bar;
    Ref<CustomLabel> stateLine;
    Ref<CustomLabel> countLine;
    Ref<CustomLabel> tipLine;
    Ref<Timer> tipTimer;
};

}  // namespace game::downloadRes
