// The mail window. The left side lists the letters of the selected tab, and the right side shows one of them.
//
// Raises these events:
// - "openMail", "getMailReward" and "deleteMail" with the id of a letter.
// - "sendMail" with {name, title, content}.
// - "dealMail" with {proc_type}, to delete all read letters of a tab. Letters with an untaken attachment
//   stay.
// - "getOrderRequest", to accept the gifts of stamina and to send gifts back.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/mail/MailModel.h"
#include "game/modules/mail/parts/ReadPane.h"
#include "game/modules/mail/parts/WriteWin.h"

namespace game::mail {

class MailView : public ViewOf<MailModel, TabWindow> {
public:
    /// Shows the letters of the mailbox. The letter that was open stays open. If it is gone, opens another
    /// one, which then counts as read.
    void setData(std::vector<Ref<MailInfoData>> list);
    void clearPane();
    /// Closes the letter on the right side. Replaces the controls for gifts of stamina by the button for
    /// writing a letter.
    void removeEnergy();
    /// Hides the attachment of the open letter. If the letter was a gift of stamina, closes it.
    void closeRwardIcon();
    /// Closes the pop-up for writing and clears its fields. Called when the player's letter has been sent.
    void changeWriteWin();
    void showGiftCount();

protected:
    void initialize() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    void addBottomBar();
    bool isFriendTab() const { return lastSelectedIndex() == 1; }
    /// Returns copies of the letters for the selected tab. New objects are necessary, because the list draws
    /// a cell again only for a new object.
    std::vector<Ref<MaiCheckData>> mailfilter() const;
    void showRows();
    /// Returns the index of a letter in the list, or -1 if the letter is on the other tab or was deleted.
    int rowIndexOf(int id) const;
    void openSelectedRow();
    void showGiftButton(bool isGift);
    void writeReply();

    std::vector<Ref<MailInfoData>> mailbox;
    const Ref<ListCollection> rows = make<ListCollection>();
    /// The row of the letter that was opened last, or -1 if none has been opened yet.
    int lastOpenedIndex = -1;

    const Ref<WriteWin> writeWin = adopt(make<WriteWin>());
    Ref<List> list;
    Ref<ReadPane> readPane;
    Ref<CustomLabel> letterCountLabel, giftCountLabel;
    Ref<CustomButton> btnWrite, btnReply, btnReturnGifts;
};

}  // namespace game::mail
