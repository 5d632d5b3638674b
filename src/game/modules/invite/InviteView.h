// Shows the rules for invitations, the player's own code, and an input for the code of another player. Raises
// "onInviteRequest" with the entered code.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "kit/TextInput.h"

namespace game::invite {

class InviteView : public Window {
public:
    /// `reply` holds the player's own code in the field `display_id`.
    void setData(const Value& reply);

protected:
    void initialize() override;

private:
    void showCode(const Value& code);
    void onConfirm();

    Ref<CustomLabel> myCodeLabel;
    Ref<TextInput> codeInput;
};

}  // namespace game::invite
