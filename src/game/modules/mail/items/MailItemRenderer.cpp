/*
 * Draws one row of the mail list. initialize() builds the parts once, commitData() fills them from
 * the letter, and draw() switches the highlight with the selection.
 */
#include "game/modules/mail/items/MailItemRenderer.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/records/mail/MailInfoData.h"

namespace game::mail {

namespace {

const char* iconOf(const MaiCheckData& mail) {
    // The attachment goes before the read state: a letter that was read but has attachment_status
    // 0 still shows the first chest, and neither of the mail icons.
    if (mail.hasAttachment())
        return mail.attachment_status == 0 ? "mail/chest-icon1" : "mail/chest-icon2";
    return mail.mtype == 0 ? "mail/mail-icon1" : "mail/mail-icon2";
}

}  // namespace

void MailItemRenderer::initialize() {
    setSize(420, 84);
    add(picture("mail/mail-item-bg", "modulesUI"));
    highlight = add(picture("map/light", "modulesUI", {20, 20, 24, 24}), 0, 0, 420, 84);
    stateIcon = add(make<Image>(), 14, 12);
    sender = add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}), 90, 10, 316);
    subject = add(label(20, Ink::PLAIN), 90, 44, 316);
}

void MailItemRenderer::draw() {
    BaseListItemRenderer::draw();
    highlight->setVisible(isSelected());
}

void MailItemRenderer::commitData() {
    const auto mail = data<MaiCheckData>();
    if (!mail)
        return;
    stateIcon->setTexture(texture(iconOf(*mail), "modulesUI"));
    sender->setText(mail->src_name);
    subject->setText(mail->mtitle);
}

}  // namespace game::mail
