// Asks for one name. Raises "findFriend" with {user_name}.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/TextInput.h"

namespace game {

class FindFriendPopup : public Popup {
public:
    FindFriendPopup();

protected:
    void initialize() override;
    /// Empties the field, so that it shows its prompt.
    virtual void createTextInput();
    virtual void onConfirmCreateRoomWinHandler();

    /// For createTextInput() with other words.
    void showPrompt(std::string_view prompt);
    /// Leaves the screen, ready for the next time.
    void leave();
    void onTapClose() override { leave(); }

    Ref<TextInput> _tpPlayerName;
    Ref<CustomButton> _btnConfirm;
    Ref<CustomButton> _btnCancel;
};

}  // namespace game
