// A pop-up in which the player enters the number of a room that he wants to join.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/CheckBox.h"
#include "kit/TextInput.h"

namespace game {

/// The confirm button raises "findRoomRequest" with {room_id, room_pass, is_quick}, and closes the pop-up. If
/// the player has entered no number, `room_id` is NaN.
class CommonFindRoomWin : public Popup {
public:
    /// `hasLockedRooms` says whether rooms of this kind can have a password. The field for the password is
    /// only visible if areHiddenFeaturesShown() also returns true.
    explicit CommonFindRoomWin(bool hasLockedRooms = false) : hasLockedRooms(hasLockedRooms) {
        setIsHasCloseButton(false);
    }

    /// Shows the pop-up in front of all layers, with an empty room number and without a password.
    void open();

protected:
    void initialize() override;

private:
    void onPasswordBoxChange();
    void onConfirm();

    const bool hasLockedRooms;
    Ref<TextInput> roomIdInput, passwordInput;
    Ref<CheckBox> passwordBox;
};

}  // namespace game
