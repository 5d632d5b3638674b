// The notice: when the race is held, what it brings, and how it goes.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/RecordPopup.h"
#include "kit/List.h"

namespace game::onlineActivity {

/// Shows the server's events, of which it takes the first that has a description.
class OnlineActListWin : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;
    /// The window around it closes.
    void onTapClose() override;
    void onDispose() override;

private:
    void showTimeLeft();

    const Ref<Countdown> untilFirst = make<Countdown>();
    Ref<CustomLabel> hours;
    Ref<CustomLabel> timeLeft;
    const Ref<ListCollection> rewards = make<ListCollection>();
};

}  // namespace game::onlineActivity
