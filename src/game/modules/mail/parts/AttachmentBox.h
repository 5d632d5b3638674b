// Shows the attachment of a letter: an item or a card with its quantity, or an amount such as silver.
// An unknown attachment is shown as a chest. A tap on an item or a card opens its description.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "game/records/mail/MailInfoData.h"

namespace game::mail {

class AttachmentBox : public Control {
public:
    void show(const MailInfoData& mail);

protected:
    void initialize() override;

private:
    void showAmount(const MailInfoData& mail);

    Ref<TapCardItemRenderer> card;
    Ref<TapItemItemRenderer> item;
    Ref<Image> iconBackground, unknownIcon, moneyIcon;
    Ref<DisplayObject> amountBox;
    Ref<CustomLabel> countLabel, amountLabel;
};

}  // namespace game::mail
