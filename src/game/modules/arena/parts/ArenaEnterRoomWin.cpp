#include "game/modules/arena/parts/ArenaEnterRoomWin.h"

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game::arena {

void ArenaEnterRoomWin::initialize() {
    Popup::initialize();
    setSize(470, 350);
    hasPassword = add(make<Check>(text("mima")), 40, 38, 140, 50);
    hasPassword->setName("hasPassword");
    hasPassword->setFormat(textFormat(20, Ink::PLAIN));
    hasPassword->on("change", this, &ArenaEnterRoomWin::onLockChanged);
    password = add(make<TextInput>(), 190, 38, 220, 50);
    password->setName("password");
    password->setAllowed("A-Za-z0-9");
    password->setMaxLength(4);

    choices = add(make<Container>());
    choices->add(label(22, Ink::ACCENT, text("moshi")), 44, 116);
    const auto mode = choices->add(make<Check>(text("duizhan")), 150, 104, 120, 50);
    mode->setSelected(true);
    mode->setTouchable(false);
    choices->add(label(22, Ink::ACCENT, text("renshu")), 44, 182);
    double left = 150;
    for (const char* match : {"1V1", "2V2", "4V4"}) {
        const auto choice = choices->add(make<Check>(match), left, 170, 96, 50);
        choice->setFormat(textFormat(20, Ink::PLAIN));
        players->add(choice.get());
        left += 98;
    }
    mode->setFormat(textFormat(20, Ink::PLAIN));
    add(button("red48", text("quxiao")), 64, 254, 150, 60)->onTap(this, [this] { removeFromParent(); });
    add(button("blue48", text("queding")), 256, 254, 150, 60)->onTap(this, &ArenaEnterRoomWin::onConfirm);
}

void ArenaEnterRoomWin::open(bool isOwn) {
    makesRoom = isOwn;
    CustomPopUpManager::addPopUp(this, nullptr, true);
    invalidate(Flag::Data);
}

void ArenaEnterRoomWin::draw() {
    Popup::draw();
    if (!isInvalid(Flag::Data))
        return;
    setAllVisible(makesRoom, hasPassword, password);
    choices->setY(makesRoom ? 0 : -34);
    hasPassword->setSelected(false);
    onLockChanged();
    players->setSelectedIndex(0);
}

void ArenaEnterRoomWin::onLockChanged() {
    password->setEnabled(hasPassword->isSelected());
    password->setText("");
}

void ArenaEnterRoomWin::onConfirm() {
    if (hasPassword->isSelected() && password->text().empty())
        return log("创建竞技场房间密码为空！");
    constexpr int MATCHES[] = {1, 2, 4};
    const int match = MATCHES[players->selectedIndex()];
    Value wish =
        Value::object({{"room_name", ""}, {"room_pass", password->text()}, {"mode", 0}, {"match", match}});
    log("进入竞技场房间 类型：0 人数：" + std::to_string(match));
    // For fights of one against one, the player always makes a room of his own, because he needs no partner.
    const bool isOwn = makesRoom || match == 1;
    if (!isOwn)
        wish.set("is_quick", 1);
    removeFromParent();
    dispatch(isOwn ? "createArenaRoom" : "findRoomRequest", wish);
}

}  // namespace game::arena
