// Asks for the key of a battle that is to be shown again.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/TextInput.h"

namespace game::setting {

/// Raises "Confirm" with the key.
class BattleReportInputPopup : public Popup {
protected:
    void initialize() override;

private:
    Ref<TextInput> key;
};

}  // namespace game::setting
