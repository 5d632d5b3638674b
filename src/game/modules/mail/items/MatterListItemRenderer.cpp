#include "game/modules/mail/items/MatterListItemRenderer.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/records/mail/MailInfoData.h"

namespace game::mail {

void MatterListItemRenderer::initialize() {
    textLabel = add(paragraph({.size = 20, .colour = 0x3A2410, .leading = 4}), 0, 0, width());
}

// Only letters from the game contain markup. In letters from players it is shown as plain text.
void MatterListItemRenderer::commitData() {
    const auto mail = data<MailInfoData>();
    if (!mail)
        return;
    textLabel->setText(withLineBreaks(mail->isFromPlayer() ? escaped(mail->text) : mail->text));
    textLabel->validate();
    setHeight(textLabel->height());
}

}  // namespace game::mail
