// Covers the screen while the player has to wait for the server.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"

namespace game {

/// It keeps touches away at once, and is seen only when the wait is long enough to be noticed.
/// It keeps no count of who waits: one hide() ends it, and 20 seconds after it appeared it goes by itself.
class LoadServiceBar : public BaseAlert {
public:
    static LoadServiceBar& instance();

    LoadServiceBar();

    /// Without a tip it says that it is connecting. While it is up only the text changes.
    void show(std::string_view tip = "");
    void hide();

protected:
    void initialize() override;
    void draw() override;

private:
    void appear();
    void addDot();
    void rest();

    std::string tips;
    int dotCount = 0;
    Ref<CustomLabel> tipLabel;
    Ref<FrameClip> spinner;
    Ref<Timer> dotTimer;
    Ref<DelayedCall> unseen;
    Ref<DelayedCall> timeOut;
};

}  // namespace game
