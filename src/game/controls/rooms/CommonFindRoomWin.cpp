/*
 * Asks for a room number and, where allowed, a password, and sends both as one event. The tick in
 * the check box decides whether the password field can be used. Confirming by button or by the
 * enter key takes the same path and closes the pop-up.
 */
#include "game/controls/rooms/CommonFindRoomWin.h"

#include <cmath>

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"

namespace game {

void CommonFindRoomWin::initialize() {
    Popup::initialize();
    setSize(500, 310);
    const auto lblCaption = addCentred(label("font24_bold", text("fangjianID")), 54);
    roomIdInput = add(make<TextInput>(), 120, 108, 260, 52);
    roomIdInput->setName("roomId");
    roomIdInput->setAllowed("0-9");
    roomIdInput->on("enter", this, &CommonFindRoomWin::onConfirm);
    passwordBox = add(make<CheckBox>(text("mima")), 46, 120, 170, 60);
    passwordBox->setFormat(textFormat(20, Ink::PLAIN));
    passwordBox->on("change", this, &CommonFindRoomWin::onPasswordBoxChange);
    passwordInput = add(make<TextInput>(), 230, 124, 220, 52);
    passwordInput->setName("password");
    passwordInput->setAllowed("A-Za-z0-9");
    passwordInput->setMaxLength(4);
    // Called once by hand, so that the password field starts out disabled like the unticked box.
    onPasswordBoxChange();
    add(button("red48", text("quxiao")), 76, 208, 150, 60)->onTap(this, [this] { removeFromParent(); });
    add(button("blue48", text("queding")), 274, 208, 150, 60)->onTap(this, &CommonFindRoomWin::onConfirm);

    // A non-zero hasPassward is enough by itself. Otherwise the rooms must allow passwords and the
    // hidden features must be shown.
    const bool canEnterPassword =
        DataManager::hasPassward != 0 || (hasLockedRooms && areHiddenFeaturesShown());
    setAllVisible(canEnterPassword, passwordBox, passwordInput);
    if (canEnterPassword) {
        // Moves the room number up, level with its caption, to make space for the password row at
        // y 124.
        lblCaption->place(50, 60);
        roomIdInput->place(230, 52, 220, 52);
    }
}

void CommonFindRoomWin::open() {
    // The fields are made in initialize(), so the pop-up has to be added before they are reset.
    CustomPopUpManager::addPopUp(this, nullptr, true);
    roomIdInput->setText("");
    passwordBox->setSelected(false);
}

void CommonFindRoomWin::onPasswordBoxChange() {
    passwordInput->setEnabled(passwordBox->isSelected());
    // Emptying the text on each change means that a password typed before the tick was removed
    // isn't sent.
    passwordInput->setText("");
}

void CommonFindRoomWin::onConfirm() {
    // A tick without a password does nothing, and the pop-up stays open for the player to type
    // one.
    if (passwordBox->isSelected() && passwordInput->text().empty())
        return;
    const Value id =
        roomIdInput->text().empty() ? Value(std::nan("")) : Value(Value(roomIdInput->text()).toInt());
    log("查找房间：" + id.toText());
    dispatch("findRoomRequest", {{"room_id", id}, {"room_pass", passwordInput->text()}, {"is_quick", 0}});
    removeFromParent();
}

}  // namespace game
