#include "game/modules/mail/items/MatterListItemRenderer.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/records/mail/MailInfoData.h"

namespace game::mail {

void MatterListItemRenderer::initialize() {
    textLabel = add(paragraph({.size = 20, .colour = 0x3A2410, .leading = 4}), 0, 0, width());
}

// Only the server can use markup. If a player has typed some, it is shown as plain text. A player's letter without
// "<" contains none, but the server may have escaped its special characters.
void MatterListItemRenderer::commitData() {
    const auto mail = data<MailInfoData>();
    if (!mail)
        return;
    const bool isTypedMarkup = mail->isFromPlayer() && mail->status != MailInfoData::STAMINA_GIFT &&
                               mail->text.find('<') != std::string::npos;
    textLabel->setText(withLineBreaks(isTypedMarkup ? escaped(mail->text) : mail->text));
    textLabel->validate();
    setHeight(textLabel->height());
}

}  // namespace game::mail
