// The popup in which the player chooses what kind of room he wants to make, or to look for.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/CheckBox.h"
#include "kit/RadioGroup.h"
#include "kit/TextInput.h"

namespace game::arena {

/// Raises "createArenaRoom" with {room_name, room_pass, mode, match}, or "findRoomRequest" with the same
/// fields and `is_quick`.
class ArenaEnterRoomWin : public Popup {
public:
    ArenaEnterRoomWin() { setIsHasCloseButton(false); }

    /// Opens the popup with the default choices. If `isNewRoom` is true, the player makes a room, which may
    /// have a password. If it is false, he looks for a room of other players. For fights of one against one,
    /// he makes a room in both cases.
    void open(bool isNewRoom);

protected:
    void initialize() override;
    void draw() override;

private:
    void onPasswordToggled();
    void onConfirm();

    bool makesRoom = false;
    /// The choices that are shown in both cases: all except the password.
    Ref<Container> commonOptions;
    Ref<CheckBox> passwordCheck;
    Ref<TextInput> passwordInput;
    const Ref<RadioGroup> matchChoices = make<RadioGroup>();
};

}  // namespace game::arena
