// The mail window: the mails of a tab on the left, one of them open on the right.
//
// Raises "openMail", "getMailReward" and "deleteMail" with an id, "sendMail" with {name, title, content},
// "dealMail" with {proc_type}, and "getOrderRequest".
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/mail/parts/ReadPane.h"
#include "game/modules/mail/parts/WriteWin.h"

namespace game::mail {

class MailView : public TabWindow {
public:
    /// The whole mailbox. The letter last shown stays open.
    void setData(std::vector<Ref<MailInfoData>> list);
    void clearPane();
    /// Clears the pane, and takes away what belongs to a gift.
    void removeEnergy();
    /// The attachment has been taken.
    void closeRwardIcon();
    /// The letter has been sent.
    void changeWriteWin();
    void showGiftCount();

protected:
    void initialize() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void addBottomBar();
    bool isFriendTab() const { return lastSelectedIndex() == 1; }
    /// The rows of the tab on screen: copies, so that their cells are drawn anew.
    std::vector<Ref<MaiCheckData>> mailfilter() const;
    void showRows();
    /// -1 on another tab, or when it is gone.
    int rowOf(int id) const;
    void showRow();
    void offerReturn(bool isOffered);
    void onReply();

    std::vector<Ref<MailInfoData>> mailbox;
    const Ref<ListCollection> rows = make<ListCollection>();
    int keptIndex = -1;

    const Ref<WriteWin> writeWin = make<WriteWin>();
    Ref<List> list;
    Ref<ReadPane> pane;
    Ref<CustomLabel> counter, giftCount;
    Ref<CustomButton> btnWrite, btnReply, btnReturn;
};

}  // namespace game::mail
