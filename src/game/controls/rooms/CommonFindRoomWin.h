// Asks for the number of a room to join.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/Check.h"
#include "kit/TextInput.h"

namespace game {

/// Raises "findRoomRequest" with {room_id, room_pass, is_quick}, and goes.
class CommonFindRoomWin : public Popup {
public:
    /// For some kinds of rooms he may have to know a password, too.
    explicit CommonFindRoomWin(bool hasLockedRooms = false) : hasLockedRooms(hasLockedRooms) {
        setIsHasCloseButton(false);
    }

    /// Above all layers, with nothing typed.
    void open();

protected:
    void initialize() override;

private:
    void onLockChanged();
    void onConfirm();

    const bool hasLockedRooms;
    Ref<TextInput> roomId, password;
    Ref<Check> hasPassword;
};

}  // namespace game
