// What is seen while the game loads: the start-up screen, and the strip that the battle shows.
#pragma once

#include "game/controls/CustomLabel.h"
#include "kit/ProgressBar.h"

namespace game {

class LoadingBar : public Control {
public:
    /// From 0 to 1.
    void setRatio(double ratio);
    void setTips(std::string_view tips);

protected:
    void initialize() override;
    void draw() override;

private:
    double ratio = 0;
    std::string tips;
    Ref<ProgressBar> progressBar;
    Ref<CustomLabel> ratioLabel;
    Ref<CustomLabel> tipsLabel;
};

class LoadingAlert : public Control {
public:
    double ratio() const { return loaded; }
    void setRatio(double ratio);
    void setTips(std::string_view tips);

protected:
    void initialize() override;
    void draw() override;

private:
    double loaded = 0;
    std::string tips;
    Ref<ProgressBar> progressBar;
    Ref<Label> tipsLabel;
};

}  // namespace game
