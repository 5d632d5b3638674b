/*
 * Lays out the page for one letter and keeps its buttons in line with the attachment. show()
 * stores the letter in mail_, from which the buttons take the id when they are tapped, and
 * showAttachment() sets what depends on the attachment.
 */
#include "game/modules/mail/parts/ReadPane.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/modules/mail/items/MatterListItemRenderer.h"

namespace game::mail {

void ReadPane::initialize() {
    setSize(458, 450);
    add(panel(Panel::PANEL_EIGHT), 0, 0, 458, 450);
    add(label(20, Ink::ACCENT, text("mail_theme")), 20, 14);
    add(label(20, Ink::ACCENT, text("mail_sendName")), 20, 46);
    subject = add(label({.size = 20, .colour = Ink::PLAIN, .bold = true}), 124, 14, 320);
    sender = add(label(20, Ink::PLAIN), 124, 46, 320);
    add(parchment(), 14, 82, 430, 204);
    body = add(make<List>(cells<MatterListItemRenderer>(392)), 30, 92, 406, 184);
    body->setSelectable(false);
    hint = add(label({.size = 22, .colour = 0x5A3A1E, .align = Align::Centre}, text("mail_choose")), 30, 168,
               398);
    attachment = add(make<AttachmentBox>(), 24, 294);
    btnTake = add(button("yellow48", text("mail_charge")), 290, 306, 150, 56);
    // mail_ is not null here, because show() hides both buttons while the page is empty.
    btnTake->onTap(this, [this] { bubble("getMailReward", mail_->id); });
    btnDelete = add(button("red48", text("mail_delete")), 290, 374, 150, 56);
    btnDelete->onTap(this, [this] { bubble("deleteMail", mail_->id); });
    show(nullptr);
}

void ReadPane::show(Ref<MailInfoData> mail) {
    mail_ = std::move(mail);
    subject->setText(mail_ ? mail_->mtitle : "");
    sender->setText(mail_ ? mail_->src_name : "");
    body->setDataProvider(mail_ ? make<ListCollection>(Value::array({mail_})) : nullptr);
    hint->setVisible(!mail_);
    setAllVisible(mail_ != nullptr, btnTake, btnDelete);
    showAttachment(mail_ && mail_->hasUntakenAttachment());
}

void ReadPane::showAttachment(bool isUntaken) {
    attachment->setVisible(isUntaken);
    // Only show() passes true, and only with a letter, so hideAttachment() also works on an empty
    // page.
    if (isUntaken)
        attachment->show(*mail_);
    // One button is enabled at a time, so a letter cannot be deleted here before its attachment is
    // taken.
    btnTake->setEnabled(isUntaken);
    btnDelete->setEnabled(!isUntaken);
}

}  // namespace game::mail
