// The rules of inviting, the player's own code, and a field for another's. Raises "onInviteRequest" with it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "kit/TextInput.h"

namespace game::invite {

class InviteView : public Window {
public:
    /// With `display_id`.
    void setData(const Value& reply);

protected:
    void initialize() override;

private:
    void showCode(const Value& code);
    void onConfirm();

    Ref<CustomLabel> ownCode;
    Ref<TextInput> input;
};

}  // namespace game::invite
