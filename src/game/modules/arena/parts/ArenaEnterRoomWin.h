// Asks what kind of room to make, or to look for.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/Check.h"
#include "kit/RadioGroup.h"
#include "kit/TextInput.h"

namespace game::arena {

/// Raises "createArenaRoom" with {room_name, room_pass, mode, match}, or "findRoomRequest" with is_quick besides.
class ArenaEnterRoomWin : public Popup {
public:
    ArenaEnterRoomWin() { setIsHasCloseButton(false); }

    /// With nothing chosen yet. A room of one's own may have a password.
    void open(bool makesRoom);

protected:
    void initialize() override;
    void draw() override;

private:
    void onLockChanged();
    void onConfirm();

    bool makesRoom = false;
    /// All but the password.
    Ref<Container> choices;
    Ref<Check> hasPassword;
    Ref<TextInput> password;
    const Ref<RadioGroup> players = make<RadioGroup>();
};

}  // namespace game::arena
