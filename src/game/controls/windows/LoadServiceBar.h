// Covers the screen while the player has to wait for the server.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"

namespace game {

/// The bar blocks touches at once, but becomes visible only if the player has to wait longer than 0.3
/// seconds. It does not count how many requests are waiting: the first hide() closes it. It also closes 20
/// seconds after it was shown.
class LoadServiceBar : public BaseAlert {
public:
    static LoadServiceBar& instance();

    LoadServiceBar();

    /// Shows the bar with a text. Without a text, it says that the game is connecting. If the bar is already
    /// shown, only its text changes.
    void show(std::string_view tip = "");
    void hide();

protected:
    void initialize() override;
    void draw() override;

private:
    void appear();
    void addDot();
    void stopAnimations();

    std::string tips;
    int dotCount = 0;
    Ref<CustomLabel> tipLabel;
    Ref<FrameClip> spinner;
    Ref<Timer> dotTimer;
    Ref<DelayedCall> appearCall;
    Ref<DelayedCall> timeoutCall;
};

}  // namespace game
