/*
 * Adds a heading and a close button to the list of rewards, and builds the shared popup that
 * explains the rules of the caravans.
 */
#include "game/modules/trade/patrs/TradePopups.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game::trade {

void TradeRewardListTip::initialize() {
    RewardListTip::initialize();
    // Makes room for the heading: the window grows by 30 and the list moves down by as much. Both
    // start from values that the base class has set, so its initialize() comes first.
    setHeight(height() + 30);
    list->setY(list->y() + 30);
    addCentred(label(20, 0xFF9A30, text("tarde_TradeRewardListTipText")), 50);
    const auto btnClose = add(makeCloseButton())->onTap(this, &TradeRewardListTip::doClose);
    btnClose->place(width() - btnClose->width(), 0);
}

void TradeHelperPopup::open() {
    CustomPopUpManager::show(&sharedInstance<TradeHelperPopup>());
}

void TradeHelperPopup::initialize() {
    Popup::initialize();
    setSize(620, 420);
    addCentred(picture("title/trace-desc", "modulesUI"), 28);
    const std::string endTag = "</font>";
    const std::string rules =
        text("tarde_helperDesc1") + "<br>" +
        text("tarde_helperDesc2", "<font color='#FF6A5A'>", endTag, "<font color='#FFA030'>", endTag) +
        "<br>" + text("tarde_helperDesc3") + "<br>" +
        text("tarde_helperDesc4", "<font color='#8FD8FF'>", endTag);
    // The panel goes in first, to lie behind the text, which keeps 18 from its left and right
    // edges.
    add(panel(Panel::PANEL_EIGHTTEEN), 36, 88, 548, 296);
    add(paragraph({.size = 22, .colour = Ink::PLAIN, .leading = 6}, rules), 54, 102, 512);
}

}  // namespace game::trade
