/*
 * Lays out the share page once and passes the player's text up to the window as an event. After
 * that, only the reward label and the input field change.
 */
#include "game/modules/friendShip/parts/FaceBookShare.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game::friendShip {

void FaceBookShare::initialize() {
    setSize(930, 560);
    Atlases::loadForWindow(this, "share");
    add(picture("goddess/share", "share"), -2, 7)->setTouchable(false);
    textInput = add(make<TextInput>(), 330, 70, 540, 250);
    textInput->setName("shareText");
    textInput->setMultiline(true);
    textInput->setPrompt(text("friendShip_input"), 0x8A8078);
    // Each focus empties the field, including a text already typed or the default that onShare()
    // has put there.
    textInput->on("focusIn", this, [this] { textInput->setText(""); });
    add(button("blue48", text("friendShip_shareto")), 460, 350, 280, 64)
        ->onTap(this, &FaceBookShare::onShare);
    add(label(22, Ink::PLAIN, text("friendShip_tip")), 420, 445);
    add(picture("silver-icon", "sceneIcons"), 670, 444);
    // This amount stays until setData() is called, which the view skips while the silver is 0.
    silverLabel = add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, "20000"), 710, 445);
}

void FaceBookShare::setData(int silver) {
    silverLabel->setText(std::to_string(silver));
}

void FaceBookShare::onShare() {
    // The default text is written into the field itself, so the player also sees what he shares.
    if (textInput->text().empty())
        textInput->setText(text("friendShip_fenxiang"));
    bubble("ShareFaceBook", textInput->text());
}

}  // namespace game::friendShip
