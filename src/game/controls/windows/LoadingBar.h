// What is seen while the game loads: the start-up screen, and the strip that the battle shows.
#pragma once

#include "game/controls/CustomLabel.h"
#include "kit/ProgressBar.h"

namespace game {

/// How much is done, and a word to the player beneath it.
class LoadingProgress : public Control {
public:
    /// From 0 to 1.
    double ratio() const { return progressBar->value(); }
    void setRatio(double ratio);
    void setTips(std::string_view tips);

protected:
    explicit LoadingProgress(Ref<Label> tips) : tipsLabel(std::move(tips)) {}
    void draw() override { centre(tipsLabel.get()); }

    const Ref<ProgressBar> progressBar = make<ProgressBar>();
    const Ref<Label> tipsLabel;
};

class LoadingBar : public LoadingProgress {
public:
    LoadingBar();

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CustomLabel> ratioLabel;
};

class LoadingAlert : public LoadingProgress {
public:
    LoadingAlert() : LoadingProgress(make<Label>()) {}

protected:
    void initialize() override;
};

}  // namespace game
