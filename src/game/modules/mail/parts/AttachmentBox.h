// What a mail brings: an item or a card with its count, or an amount. A tap on item or card shows its tip.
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
    Ref<Image> backing, unknown, icon;
    Ref<DisplayObject> amountBox;
    Ref<CustomLabel> count, amount;
};

}  // namespace game::mail
