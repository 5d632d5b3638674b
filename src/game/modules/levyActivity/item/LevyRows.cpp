/*
 * Shows a tier as two centred numbers, and sets their colour and the stripe behind them anew for
 * each set of data.
 */
#include "game/modules/levyActivity/item/LevyRows.h"

namespace game::levyActivity {

void NumListItemRenderer::initialize() {
    setSize(230, 50);
    background = add(make<Quad>(230, 50, 0, 0.25));
    shakesLabel = add(make<CustomLabel>(), 0, 10, 100);
    packsLabel = add(make<CustomLabel>(), 130, 10, 100);
}

void NumListItemRenderer::commitData() {
    // Only even numbers get the dark stripe, so neighbouring rows differ: 0 and 2 have it, 1 does
    // not.
    background->setVisible(data()["lv"].toInt() % 2 == 0);
    for (const auto& column : {shakesLabel, packsLabel})
        column->setFormat(
            textFormat(22, data()["isMyself"].toBool() ? 0x1AD435 : 0xFFFFFF, false, Align::Centre));
    shakesLabel->setText(data()["count"].toText());
    packsLabel->setText(data()["num"].toText());
}

}  // namespace game::levyActivity
