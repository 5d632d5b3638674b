/*
 * Fills a popup from the tier and flag that a reward box passes in, and turns a tap on its button
 * into "midasTouchCard". It sends no request itself: the box listens for the event and passes it
 * on.
 */
#include "game/modules/midasTouch/MidasTouchRewardPopup.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/net/cmd/MidasTouchCmd.h"

namespace game::midasTouch {

void MidasTouchRewardPopup::initialize() {
    RecordPopup::initialize();
    setSize(560, 380);
    heading =
        add(label({.size = 26, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 30, 34, 500);
    addCentred(label(22, Ink::PLAIN, text("midasTouch_ruxia")), 72);
    rewardCell = add(make<BaseAwardItemRenderer>(104, 170), 228, 108);
    btnClaim = add(button(CustomButton::BLUE48), 210, 294, 140, 60)->onTap(this, [this] {
        // The data is read at the moment of the tap, so the event names the tier that the popup
        // shows now.
        dispatch("midasTouchCard", {{"gold_num", data()["tier"]["gold_num"]}});
    });
    btnClaim->setName("claimGift");
}

void MidasTouchRewardPopup::commitData() {
    const auto tier = data()["tier"].as<MidasTouchData>();
    const int flag = data()["flag"].toInt();
    heading->setText(text("midasTouch_shouji", tier->gold_num));
    rewardCell->setData({{"type", "item"}, {"id", tier->card_id}, {"num", tier->card_num}});
    // The label and the enabled state together tell three cases apart: TAKEN has its own label and
    // is disabled, DUE can be tapped, and another flag shows the claim label on a disabled button.
    btnClaim->setLabel(text(flag == MidasTouchCmd::TAKEN ? "achievement_getAward3" : "miner_lingqu"));
    btnClaim->setEnabled(flag == MidasTouchCmd::DUE);
}

}  // namespace game::midasTouch
