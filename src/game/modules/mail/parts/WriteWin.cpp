/*
 * Builds a letter form and, once its three fields are filled in, passes their text on as an event.
 * The fields keep their text after sending; closing the pop-up by its button, or a call of init(),
 * empties them.
 */
#include "game/modules/mail/parts/WriteWin.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"

namespace game::mail {

void WriteWin::initialize() {
    Popup::initialize();
    setSize(620, 520);
    add(label(22, Ink::PLAIN, text("mail_theme")), 40, 48);
    subject = add(make<TextInput>(), 160, 40, 380, 48);
    subject->setName("subject");
    subject->setMaxLength(11);
    add(label(22, Ink::PLAIN, text("mail_receiveName")), 40, 108);
    recipient = add(make<TextInput>(), 160, 100, 380, 48);
    recipient->setName("recipient");
    body = add(make<TextInput>(), 40, 164, 540, 250);
    body->setName("body");
    body->setPrompt(text("mail_writeHere"));
    body->setMultiline(true);
    body->setMaxLength(500);
    add(button("blue48", text("mail_send")), 225, 430, 170, 58)->onTap(this, &WriteWin::onSend);
}

void WriteWin::init() {
    for (const auto& field : {subject, recipient, body})
        field->setText("");
}

// Clears the fields, so an unfinished letter is gone when the pop-up is opened again.
void WriteWin::onTapClose() {
    Popup::onTapClose();
    init();
}

void WriteWin::onSend() {
    // Checks from top to bottom and reports the first empty field, so one tap shows at most one
    // alert. Spaces count as text.
    if (subject->text().empty())
        CustomAlert::show(text("mail_sendAlert1"));
    else if (recipient->text().empty())
        CustomAlert::show(text("mail_sendAlert2"));
    else if (body->text().empty())
        CustomAlert::show(text("mail_sendAlert3"));
    else
        dispatch("sendMailEvent",
                 Value::object(
                     {{"name", recipient->text()}, {"title", subject->text()}, {"content", body->text()}}));
}

}  // namespace game::mail
