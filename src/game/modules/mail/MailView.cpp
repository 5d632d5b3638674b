/*
 * Lays out the mail window and keeps its list, its reading pane and its bottom bar in step.
 * setData() stores the letters, and showRows() filters them by tab and selects a row again. The
 * selection leads to openSelectedRow(), which fills the pane, chooses the buttons and reports an
 * unread letter. It also writes lastOpenedIndex, from which showRows() finds the letter again
 * after a reload.
 */
#include "game/modules/mail/MailView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/mail/items/MailItemRenderer.h"
#include "game/net/cmd/MailCmd.h"
#include "kit/DoubleClick.h"

namespace game::mail {

void MailView::initialize() {
    TabWindow::initialize();
    add(label(18, Ink::ACCENT, text("mail_state")), 480, 34);
    add(panel(Panel::PANEL_EIGHTTEEN), 26, 100, 440, 450);
    list = add(make<List>(cells<MailItemRenderer>(), Column{.gap = 4}), 32, 106, 430, 438);
    list->setName("mails");
    rows->setKey("id");
    list->setDataProvider(rows);
    list->on("change", this, &MailView::openSelectedRow);
    readPane = add(make<ReadPane>(), 476, 100);
    addBottomBar();
    // The events of the pane bubble up through this window by themselves, but those of the pop-up
    // are passed on here.
    writeWin->on("sendMailEvent", this, [this](Event& event) { dispatch("sendMail", event.data); });
    setTabBarDataProvider({text("mail_system"), text("mail_friend")});
}

void MailView::addBottomBar() {
    letterCountLabel = add(label("font24_bold"), 50, 571);
    add(button("red48", text("mail_piliang")), 216, 560, 250, 56)->onTap(this, [this] {
        const int tab = isFriendTab() ? MailCmd::FRIEND_TAB : MailCmd::SYSTEM_TAB;
        dispatch("dealMail", {{"proc_type", tab}});
    });
    btnReply =
        add(button("blue48", text("mail_reply")), 590, 560, 155, 56)->onTap(this, &MailView::writeReply);
    btnReply->setVisible(false);
    btnWrite = add(button("blue48", text("mail_write")), 760, 560, 155, 56);
    btnWrite->onTap(this, [this] { CustomPopUpManager::show(writeWin.get()); });
    // The gift controls share their place with the button for writing: one button spans x 685 to
    // 915, the other 760 to 915. showGiftButton() therefore shows only one of them.
    giftCountLabel = add(label(22, Ink::PLAIN), 500, 573);
    btnReturnGifts = add(button("yellow48", text("mail_get_order")), 685, 560, 230, 56);
    btnReturnGifts->onTap(this, [this] { dispatch("getOrderRequest"); });
}

void MailView::onTriggeredClose() {
    TabWindow::onTriggeredClose();
    // Only the pane is emptied. lastOpenedIndex stays, so the next list opens the same letter
    // again if it still exists.
    clearPane();
}

void MailView::setData(std::vector<Ref<MailInfoData>> mails) {
    mailbox = std::move(mails);
    letterCountLabel->setText(std::to_string(mailbox.size()) + text("mail_num1"));
    showRows();
}

void MailView::onTabBarChange() {
    TabWindow::onTabBarChange();
    removeEnergy();
    showRows();
    list->scrollToIndex(std::max(0, list->selectedIndex()));
}

std::vector<Ref<MaiCheckData>> MailView::mailfilter() const {
    std::vector<Ref<MaiCheckData>> letters;
    for (const auto& mail : mailbox)
        if (mail->isFromPlayer() == isFriendTab())
            letters.push_back(make<MaiCheckData>(*mail));
    return letters;
}

// Updates the list, and selects the letter again that was opened last. If this letter is gone, selects
// another one, if possible the next.
void MailView::showRows() {
    // The ids must be collected before the rows are replaced. Example: the rows 7, 8, 9 with
    // lastOpenedIndex 1 give the ids 8, 9. If 8 was deleted, the new rows are 7, 9, and the search
    // below selects 9.
    std::vector<int> idsFromLastOpened;
    for (int index = std::max(0, lastOpenedIndex); index < rows->size(); ++index)
        idsFromLastOpened.push_back(rows->at(index)["id"].toInt());
    list->clearSelection();
    rows->replaceAll(mailfilter());
    if (rows->isEmpty())
        return removeEnergy();
    if (lastOpenedIndex < 0)
        return;
    // Used if none of the ids is left. Example: of the rows 7, 8 the last one was open and is
    // deleted. Index 1 is now out of range, so row 0 is selected.
    int newIndex = lastOpenedIndex < rows->size() ? lastOpenedIndex : 0;
    for (const int id : idsFromLastOpened)
        if (const int index = rowIndexOf(id); index >= 0) {
            newIndex = index;
            break;
        }
    // Another letter takes the place of the open one, and a double click meant for the old letter
    // could otherwise hit the new one. The check for an empty vector must come first, because
    // front() needs an element.
    if (idsFromLastOpened.empty() || rows->at(newIndex)["id"].toInt() != idsFromLastOpened.front())
        ignoreDoubleClick(this);
    list->setSelectedIndex(newIndex);
}

int MailView::rowIndexOf(int id) const {
    const auto found =
        std::ranges::find(rows->items(), id, [](const Value& row) { return row["id"].toInt(); });
    return found == rows->items().end() ? -1 : static_cast<int>(found - rows->items().begin());
}

void MailView::openSelectedRow() {
    const auto mail = list->selectedItem<MaiCheckData>();
    // Without a selected row, the pane and lastOpenedIndex keep their state.
    if (!mail)
        return;
    lastOpenedIndex = list->selectedIndex();
    readPane->show(mail);
    showGiftButton(mail->status == MailInfoData::STAMINA_GIFT);
    // For a gift of stamina that was already taken, this also empties the pane and brings back the
    // button for writing.
    if (!mail->hasUntakenAttachment())
        closeRwardIcon();
    btnReply->setVisible(mail->status == MailInfoData::FROM_PLAYER);
    if (!mail->isRead())
        dispatch("openMail", mail->id);
}

void MailView::showGiftButton(bool isGift) {
    setAllVisible(isGift, btnReturnGifts, giftCountLabel);
    btnWrite->setVisible(!isGift);
}

void MailView::showGiftCount() {
    giftCountLabel->setText(text("mail_energy") + model()->curEnergy);
}

void MailView::clearPane() {
    readPane->show(nullptr);
}

void MailView::removeEnergy() {
    showGiftButton(false);
    clearPane();
}

void MailView::closeRwardIcon() {
    readPane->hideAttachment();
    if (readPane->mail() && readPane->mail()->status == MailInfoData::STAMINA_GIFT)
        removeEnergy();
}

void MailView::writeReply() {
    CustomPopUpManager::show(writeWin.get());
    writeWin->setNameInput(readPane->mail() ? readPane->mail()->src_name : "");
}

void MailView::changeWriteWin() {
    writeWin->removeFromParent();
    writeWin->init();
}

}  // namespace game::mail
