// The question whether the player wants another first hand. He can answer for ten seconds after the question
// was first shown.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/records/battle/BattleUserShuffle.h"

namespace game::battle {

/// Raises "Confirm" or "Cancel" after the player's answer, and "complete" when the time is over, even if the
/// question is already hidden. The owner must remove and dispose the question.
class BattleShuffleCardConfirm : public BaseAlert {
public:
    BattleShuffleCardConfirm();

    const Ref<BattleUserShuffle>& data() const { return data_; }
    void setData(Ref<BattleUserShuffle> data);
    /// Returns false after the player has declined or the time is over.
    bool canAnswer() const { return canAnswer_; }
    /// Enables or disables the OK button.
    void setEndabled(bool isEnabled) { confirm->setEnabled(isEnabled); }

private:
    void endQuestion(std::string_view event);

    Ref<BattleUserShuffle> data_;
    bool canAnswer_ = true;
    Ref<CustomLabel> question;
    Ref<CustomLabel> secondsLeft;
    Ref<CustomButton> confirm;
    const Ref<Countdown> countdown = adopt(make<Countdown>());
};

}  // namespace game::battle
