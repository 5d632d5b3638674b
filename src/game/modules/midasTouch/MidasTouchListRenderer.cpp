/*
 * Lays out a table row as two halves, wine on the left and gold on the right, and refills them
 * whenever the row gets new data.
 */
#include "game/modules/midasTouch/MidasTouchListRenderer.h"

#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"

namespace game::midasTouch {

void MidasTouchListRenderer::initialize() {
    // The size comes first because the two labels below take their place and width from width().
    setSize(415, 30);
    stripe = add(panel(Panel::PANEL_FIFTEEN), 5, 0, 405, 30);
    wineLabel = add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}), 0, 2, width() / 2);
    goldLabel = add(iconText({.size = 20, .align = Align::Centre}), width() / 2, 0, width() / 2);
}

void MidasTouchListRenderer::commitData() {
    // Rows with an odd id get the stripe: with ids from 0, these are the second, the fourth and so
    // on.
    stripe->setVisible(data()["id"].toInt() % 2 == 1);
    wineLabel->setText(data()["gold_num"].toText() + text("midasTouch_dian"));
    goldLabel->setText(data()["gold_reward"].toText() + "#!g#");
}

}  // namespace game::midasTouch
