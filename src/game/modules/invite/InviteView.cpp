/*
 * Builds the window with the player's id in place of his code, until setData() brings the code
 * from the server. The "enter" event of the input and a tap on the button both lead to
 * onConfirm(), which either shows an error or raises the event with the code as a number.
 */
#include "game/modules/invite/InviteView.h"

#include "engine/text/Characters.h"
#include "game/controls/Backdrop.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::invite {

void InviteView::initialize() {
    addBackdrop(*this, {"invite", "invite/land"}, {11, 9, 938, 622}, 0xFFFFFF);
    Window::initialize();
    addCentred(picture("invite-bg", "sceneIcons"), 26);
    addCentred(picture("invite", "wordart"), 30);
    add(panel(Panel::PANEL_EIGHTTEEN), 50, 104, 860, 290);
    add(paragraph({.colour = Ink::PLAIN, .leading = 12}, withLineBreaks(text("invite_rule"))), 80, 128, 800);
    add(panel(Panel::PANEL_EIGHT), 50, 410, 860, 186);
    add(picture("invite-icon", "sceneIcons"), 80, 455)->setScale(1.5);
    myCodeLabel = add(paragraph("font24_bold"), 200, 442, 600);
    add(paragraph("font24_bold", text("invite_input")), 200, 519, 220);
    codeInput = add(make<TextInput>(), 400, 510, 290, 52);
    codeInput->setName("code");
    // Ten characters always fit into the 64-bit integer that onConfirm() converts them to.
    codeInput->setMaxLength(10);
    codeInput->on("enter", this, &InviteView::onConfirm);
    add(button("blue48", text("login_confirm")), 715, 507, 140, 58)->onTap(this, &InviteView::onConfirm);
    // Until the server has sent the code, the window shows the player's id.
    showCode(DataManager::userData->id);
}

void InviteView::setData(const Value& reply) {
    showCode(reply["display_id"]);
}

void InviteView::showCode(const Value& code) {
    myCodeLabel->setText(text("invite_userID", escaped(code.toText())));
}

// Accepts only a number that is written in the usual way, without spaces or zeros at the beginning.
void InviteView::onConfirm() {
    // Converting the number back to text shows whether the input had the plain form: "007" gives
    // 7, and "7" differs from "007". For empty text the number is not used, because that case is
    // checked first and has its own message.
    const std::int64_t code = Value(codeInput->text()).toInt64();
    if (codeInput->text().empty())
        CustomAlert::show(text("invite_error1"));
    else if (code == 0 || std::to_string(code) != codeInput->text())
        CustomAlert::show(text("invite_error2"));
    else
        dispatch("onInviteRequest", code);
}

}  // namespace game::invite
