// Announces the next blue-diamond race, with its times, its rewards and its rules.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/RecordPopup.h"
#include "kit/List.h"

namespace game::onlineActivity {

/// Shows the first activity in the server's list, or the second if the first has no description.
class OnlineActListWin : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;
    /// Raises "Close", but does not remove this pop-up: the view that contains it is closed instead.
    void onTapClose() override;

private:
    void showTimeLeft();

    const Ref<Countdown> startCountdown = adopt(make<Countdown>());
    Ref<CustomLabel> hoursLabel;
    Ref<CustomLabel> timeLeftLabel;
    const Ref<ListCollection> rewards = make<ListCollection>();
};

}  // namespace game::onlineActivity
