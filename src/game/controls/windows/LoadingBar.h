// The progress bars that are shown while the game loads: LoadingBar at the start, and LoadingAlert before a
// battle.
#pragma once

#include "game/controls/CustomLabel.h"
#include "kit/ProgressBar.h"

namespace game {

/// A progress bar with a text for the player below it.
class LoadingProgress : public Control {
public:
    /// The progress, from 0 to 1.
    double ratio() const { return progressBar->value(); }
    void setRatio(double ratio);
    void setTips(std::string_view tips);

protected:
    explicit LoadingProgress(Ref<Label> tips) : tipsLabel(std::move(tips)) {}
    void draw() override { centreHorizontally(tipsLabel.get()); }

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
