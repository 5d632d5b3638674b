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
    const auto question = addCentred(label("font24_bold", text("fangjianID")), 54);
    roomId = add(make<TextInput>(), 120, 108, 260, 52);
    roomId->setName("roomId");
    roomId->setAllowed("0-9");
    roomId->on("enter", this, &CommonFindRoomWin::onConfirm);
    hasPassword = add(make<Check>(text("mima")), 46, 120, 170, 60);
    hasPassword->setFormat(textFormat(20, Ink::PLAIN));
    hasPassword->on("change", this, &CommonFindRoomWin::onLockChanged);
    password = add(make<TextInput>(), 230, 124, 220, 52);
    password->setName("password");
    password->setAllowed("A-Za-z0-9");
    password->setMaxLength(4);
    onLockChanged();
    add(button("red48", text("quxiao")), 76, 208, 150, 60)->onTap(this, [this] { removeFromParent(); });
    add(button("blue48", text("queding")), 274, 208, 150, 60)->onTap(this, &CommonFindRoomWin::onConfirm);

    const bool isAsked = DataManager::hasPassward != 0 || (hasLockedRooms && areAllDoorsOpen());
    setAllVisible(isAsked, hasPassword, password);
    if (isAsked) {
        question->place(50, 60);
        roomId->place(230, 52, 220, 52);
    }
}

void CommonFindRoomWin::open() {
    CustomPopUpManager::addPopUp(this, nullptr, true);
    roomId->setText("");
    hasPassword->setSelected(false);
}

void CommonFindRoomWin::onLockChanged() {
    password->setEnabled(hasPassword->isSelected());
    password->setText("");
}

void CommonFindRoomWin::onConfirm() {
    if (hasPassword->isSelected() && password->text().empty())
        return;
    const Value id = roomId->text().empty() ? Value(std::nan("")) : Value(Value(roomId->text()).toInt());
    log("查找房间：" + id.toText());
    dispatch("findRoomRequest",
             Value::object({{"room_id", id}, {"room_pass", password->text()}, {"is_quick", 0}}));
    removeFromParent();
}

}  // namespace game
