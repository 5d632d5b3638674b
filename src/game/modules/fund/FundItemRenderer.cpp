/*
 * Builds the parts of a reward cell once, then fills them from the current row whenever the data
 * changes. The row's status decides between the stamp and the button.
 */
#include "game/modules/fund/FundItemRenderer.h"

#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/records/fund/FundData.h"

namespace game::fund {

void FundItemRenderer::initialize() {
    setSize(136, 236);
    add(picture("growthGold/item", "fund"));
    levelLabel =
        add(label({.size = 22, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 0, 12, 136);
    add(picture("growthGold/hoard", "fund"), 18, 48);
    amountLabel = add(iconText({.size = 24, .bold = true, .align = Align::Centre}), 0, 132, 136);
    // The stamp and the button share the same place in the cell, so commitData() shows exactly one
    // of them.
    claimedStamp = add(picture("growthGold/yilingqu", "fund"), 0, 178);
    btnClaim = add(button(CustomButton::RED40, text("fund_gain")), 16, 172, 104)->onTap(this, [this] {
        // Reads the row at the time of the tap, so the level belongs to the data that the cell
        // holds then.
        bubble("Gain", data<FundData>()->openLv);
    });
    btnClaim->setName("claim");
    centreHorizontally(claimedStamp.get());
}

void FundItemRenderer::commitData() {
    const auto row = data<FundData>();
    // Without a row, the cell keeps its previous contents.
    if (!row)
        return;
    levelLabel->setText(std::to_string(row->openLv) + text("fund_level"));
    amountLabel->setText(priceText(Value(row->reward).toInt(), "G"));
    claimedStamp->setVisible(row->status == FundData::STATUS_GAIN);
    btnClaim->setVisible(row->status != FundData::STATUS_GAIN);
    // A status other than STATUS_GAIN and STATUS_OPEN leaves the button visible but disabled.
    btnClaim->setEnabled(row->status == FundData::STATUS_OPEN);
}

}  // namespace game::fund
