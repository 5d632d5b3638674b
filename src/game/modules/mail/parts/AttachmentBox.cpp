/*
 * Creates the controls for every kind of attachment once, and then shows only those that fit the
 * letter. show() chooses between item and card, and leaves everything else to showAmount(), which
 * also handles types that DataManager does not know.
 */
#include "game/modules/mail/parts/AttachmentBox.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/common/MailTypeData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::mail {

void AttachmentBox::initialize() {
    setSize(250, 146);
    card = add(make<TapCardItemRenderer>(), 6, 2);
    card->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    iconBackground = add(picture("unlock-bg", "sceneIcons"), 26, 31);
    unknownIcon = add(picture("mail/chest-icon1", "modulesUI"), 38, 43);
    item = add(make<TapItemItemRenderer>(), 33, 38);
    item->on("Tap", this, [](Event& event) { ItemTip::show(event.data); });
    countLabel = add(label({.colour = Ink::PLAIN, .bold = true}), 120, 56);
    amountBox = add(panel(Panel::PANEL_EIGHTTEEN), 0, 43, 250, 60);
    moneyIcon = add(make<Image>(), 18, 56);
    amountLabel = add(label({.colour = Ink::ACCENT, .bold = true}), 0, 56);
}

void AttachmentBox::show(const MailInfoData& mail) {
    // The same box serves one letter after another, so the controls of the previous attachment
    // must be hidden first.
    setAllVisible(false, card, item, iconBackground, unknownIcon, countLabel, amountBox, moneyIcon,
                  amountLabel);
    countLabel->setText(text("mail_X") + std::to_string(mail.attachment_num));
    if (mail.bringsItem()) {
        const bool isGift = mail.status == MailInfoData::STAMINA_GIFT;
        // A gift of stamina does not use attachment_value: its item is fixed.
        item->setData(DataManager::getItemByID(isGift ? int{Item::STAMINA} : mail.attachment_value));
        setAllVisible(true, item, iconBackground, countLabel);
    } else if (mail.bringsCard()) {
        card->setData(DataManager::getCardByID(mail.attachment_value));
        setAllVisible(true, card, countLabel);
    } else {
        showAmount(mail);
    }
}

void AttachmentBox::showAmount(const MailInfoData& mail) {
    const Ref<MailTypeData> type = DataManager::getMail(mail.attachment_type);
    if (!type)
        return setAllVisible(true, unknownIcon, iconBackground, countLabel);
    const bool hasIcon = !type->res.empty();
    if (hasIcon)
        moneyIcon->setTexture(texture(type->res));
    moneyIcon->setVisible(hasIcon);
    // With an icon, the name is left out and the number stands 10 to the right of the icon: at x
    // 18 and with a width of 40, that is 68. Without an icon, the name and the number start at 18.
    amountLabel->setText((hasIcon ? "" : type->name + text("mail_:")) + std::to_string(mail.attachment_num));
    amountLabel->setX(hasIcon ? moneyIcon->x() + moneyIcon->width() + 10 : moneyIcon->x());
    setAllVisible(true, amountBox, amountLabel);
}

}  // namespace game::mail
