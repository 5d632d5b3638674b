// The offer to deal the first hand again. It stands for ten seconds from when it is first shown.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/records/battle/BattleUserShuffle.h"

namespace game::battle {

/// Raises "Confirm", "Cancel", and "complete" when its time is over, on the screen or off it. Its owner takes
/// it away, and must dispose it.
class BattleShuffleCardConfirm : public BaseAlert {
public:
    BattleShuffleCardConfirm();

    const Ref<BattleUserShuffle>& data() const { return offer; }
    void setData(Ref<BattleUserShuffle> data);
    /// False once the player has declined or the time is over.
    bool isOffering() const { return offering; }
    /// Of the OK button.
    void setEndabled(bool isEnabled) { confirm->setEnabled(isEnabled); }

protected:
    void onDispose() override;

private:
    void onTick();
    void endOffer(std::string_view event);

    Ref<BattleUserShuffle> offer;
    bool offering = true;
    Ref<CustomLabel> question;
    Ref<CustomLabel> count;
    Ref<CustomButton> confirm;
    Ref<Timer> timer;
};

}  // namespace game::battle
