/*
 * Asks for the options of a fight, in one popup that serves both for making a room and for joining
 * one quickly. open() stores the purpose in `makesRoom` and marks the data as invalid, draw() then
 * resets and arranges the controls, and onConfirm() raises one of two events with the chosen
 * options.
 */
#include "game/modules/arena/parts/ArenaEnterRoomWin.h"

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game::arena {

void ArenaEnterRoomWin::initialize() {
    Popup::initialize();
    setSize(470, 350);
    passwordCheck = add(make<CheckBox>(text("mima")), 40, 38, 140, 50);
    passwordCheck->setName("hasPassword");
    passwordCheck->setFormat(textFormat(20, Ink::PLAIN));
    passwordCheck->on("change", this, &ArenaEnterRoomWin::onPasswordToggled);
    passwordInput = add(make<TextInput>(), 190, 38, 220, 50);
    passwordInput->setName("password");
    passwordInput->setAllowed("A-Za-z0-9");
    passwordInput->setMaxLength(4);

    commonOptions = add(make<Container>());
    commonOptions->add(label(22, Ink::ACCENT, text("moshi")), 44, 116);
    const auto mode = commonOptions->add(make<CheckBox>(text("duizhan")), 150, 104, 120, 50);
    // The only mode stays ticked and can't be touched, which fits the fixed `mode` 0 in
    // onConfirm().
    mode->setSelected(true);
    mode->setTouchable(false);
    commonOptions->add(label(22, Ink::ACCENT, text("renshu")), 44, 182);
    double x = 150;
    // Keep this order the same as in PLAYERS_PER_SIDE, because onConfirm() finds the number by the
    // index of the choice.
    for (const char* match : {"1V1", "2V2", "4V4"}) {
        const auto choice = commonOptions->add(make<CheckBox>(match), x, 170, 96, 50);
        choice->setFormat(textFormat(20, Ink::PLAIN));
        matchChoices->add(choice.get());
        x += 98;
    }
    mode->setFormat(textFormat(20, Ink::PLAIN));
    add(button("red48", text("quxiao")), 64, 254, 150, 60)->onTap(this, [this] { removeFromParent(); });
    add(button("blue48", text("queding")), 256, 254, 150, 60)->onTap(this, &ArenaEnterRoomWin::onConfirm);
}

void ArenaEnterRoomWin::open(bool isNewRoom) {
    makesRoom = isNewRoom;
    CustomPopUpManager::addPopUp(this, nullptr, true);
    // Without this, draw() would skip the reset, and the popup would keep the last input and the
    // layout of the other purpose.
    invalidate(Flag::Data);
}

void ArenaEnterRoomWin::draw() {
    Popup::draw();
    if (!isInvalid(Flag::Data))
        return;
    setAllVisible(makesRoom, passwordCheck, passwordInput);
    // Closes part of the gap that the hidden password row leaves: the label of the mode moves from
    // 116 to 82.
    commonOptions->setY(makesRoom ? 0 : -34);
    passwordCheck->setSelected(false);
    onPasswordToggled();
    matchChoices->setSelectedIndex(0);
}

void ArenaEnterRoomWin::onPasswordToggled() {
    passwordInput->setEnabled(passwordCheck->isSelected());
    // Emptied on each change, so an unticked box sends "" as `room_pass`, even if the player had
    // typed something before.
    passwordInput->setText("");
}

void ArenaEnterRoomWin::onConfirm() {
    // The popup stays open, so that the player can still type a password or untick the box.
    if (passwordCheck->isSelected() && passwordInput->text().empty())
        return log("创建竞技场房间密码为空！");
    constexpr int PLAYERS_PER_SIDE[] = {1, 2, 4};
    const int match = PLAYERS_PER_SIDE[matchChoices->selectedIndex()];
    Value roomData = Value::object(
        {{"room_name", ""}, {"room_pass", passwordInput->text()}, {"mode", 0}, {"match", match}});
    log("进入竞技场房间 类型：0 人数：" + std::to_string(match));
    // For fights of one against one, the player always makes a room of his own, because he needs no partner.
    const bool isNewRoom = makesRoom || match == 1;
    if (!isNewRoom)
        roomData.set("is_quick", 1);
    removeFromParent();
    // For example, a quick join with "2V2" raises "findRoomRequest" with `is_quick` 1, but with
    // "1V1" it raises "createArenaRoom" without that field.
    dispatch(isNewRoom ? "createArenaRoom" : "findRoomRequest", roomData);
}

}  // namespace game::arena
