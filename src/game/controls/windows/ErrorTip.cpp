#include "game/controls/windows/ErrorTip.h"

#include "game/controls/Create.h"
#include "game/manager/PlatformManager.h"

namespace game {

ErrorTip::ErrorTip() : Popup(POPUP_TWO) {
    setIsHasCloseButton(false);
}

// Does not call Popup::initialize(), so that the tip has a frame of its own.
void ErrorTip::initialize() {
    setSize(360, 300);
    if (background())
        background()->setVisible(false);
    add(panel(Panel::PANEL_TWENTYONE), 0, 0, 360, 300);
    title = add(label(30, 0xFFFFFF), 0, 90);
    description = add(label(20, 0xFFFFFF), 10, 30, 240);
    description->setWrap(true);
    btnExit = addCentred(button(CustomButton::RED48, "Quit"), 0)->onTap(this, &ErrorTip::onExitHandler);
}

void ErrorTip::draw() {
    ThemeBackground::draw();
}

void ErrorTip::setData(const Value& value) {
    if (data == value)
        return;
    data = value;
    commitData();
}

// The description stays empty, because the player can't do anything about the error.
void ErrorTip::commitData() {
    title->setText(data["title"].toText());
    centreHorizontally(title.get());
    description->setText("");
    centreHorizontally(description.get());
    description->setY(title->y() + title->height() + 20);
    btnExit->setY(description->y() + description->height() + 30);
}

void ErrorTip::onExitHandler() {
    PlatformManager::exitGame(ExitCode::Fault);
}

}  // namespace game
