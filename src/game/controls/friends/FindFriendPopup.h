// A pop-up in which the player enters the name of another player. Raises "findFriend" with {user_name}.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/TextInput.h"

namespace game {

class FindFriendPopup : public Popup {
public:
    FindFriendPopup();

protected:
    void initialize() override;
    /// Clears the input and shows its prompt.
    virtual void createTextInput();
    virtual void onConfirmCreateRoomWinHandler();

    /// Clears the input and shows this text as its prompt. Classes that override createTextInput() call this
    /// with their own text.
    void showPrompt(std::string_view prompt);
    /// Closes the pop-up, and clears the input for the next time.
    void closePopup();
    void onTapClose() override { closePopup(); }

    Ref<TextInput> _tpPlayerName;
    Ref<CustomButton> _btnConfirm;
    Ref<CustomButton> _btnCancel;
};

}  // namespace game
