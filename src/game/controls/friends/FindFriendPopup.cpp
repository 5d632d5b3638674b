/*
 * Asks for a player name and passes it on as an event. Both buttons end in closePopup(), which
 * empties the input and takes the pop-up off its parent. The prompt comes from the virtual
 * createTextInput(), which needs the input field and therefore runs last in initialize().
 */
#include "game/controls/friends/FindFriendPopup.h"

#include "game/controls/Create.h"
#include "game/controls/SendButton.h"

namespace game {

FindFriendPopup::FindFriendPopup() {
    setIsHasCloseButton(false);
}

void FindFriendPopup::initialize() {
    Popup::initialize();
    setSize(500, 180);
    _btnCancel =
        add(button("red48", text("quxiao")), 90, 100, 130, 54)->onTap(this, &FindFriendPopup::closePopup);
    _btnConfirm = add(button("blue48", text("queding")), 280, 100, 130, 54);
    _btnConfirm->onTap(this, &FindFriendPopup::onConfirmCreateRoomWinHandler);
    _tpPlayerName = add(make<TextInput>(), 50, 36, 400, 50);
    _tpPlayerName->setName("playerName");
    bindSendButton(*_tpPlayerName, *_btnConfirm);
    createTextInput();
}

void FindFriendPopup::createTextInput() {
    showPrompt(text("friendShip_qingshuru"));
}

void FindFriendPopup::showPrompt(std::string_view prompt) {
    _tpPlayerName->unfocus();
    _tpPlayerName->setText("");
    _tpPlayerName->setPrompt(prompt);
}

void FindFriendPopup::onConfirmCreateRoomWinHandler() {
    // The name has to be read before closePopup(), which clears the input.
    dispatch("findFriend", {{"user_name", _tpPlayerName->text()}});
    closePopup();
}

void FindFriendPopup::closePopup() {
    createTextInput();
    removeFromParent();
}

}  // namespace game
