// A pop-up in which testers enter the key of a battle report, to play the battle again.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/TextInput.h"

namespace game::setting {

/// Raises "Confirm" with the entered key.
class BattleReportInputPopup : public Popup {
protected:
    void initialize() override;

private:
    Ref<TextInput> keyInput;
};

}  // namespace game::setting
