/*
 * Draws a table row by cutting one text into a left and a right column.
 */
#include "game/modules/awardCouple/AwardCoupleItemRenderer.h"

#include "game/controls/Create.h"

namespace game::awardCouple {

// Drops everything between the first and the last space, so "a b c" gives "a" and "c". A space at
// the start or the end leaves that column empty.
std::pair<std::string, std::string> columnsOf(const std::string& text) {
    const std::size_t firstSpace = text.find(' '), lastSpace = text.rfind(' ');
    if (firstSpace == std::string::npos)
        return {text, ""};
    return {text.substr(0, firstSpace), text.substr(lastSpace + 1)};
}

void AwardCoupleItemRenderer::initialize() {
    stripe = add(panel(Panel::PANEL_FOURTEEN), 0, 0, width(), height());
    amountLabel = add(label(20, textColour), 42, 2);
    timesLabel = add(label({.size = 20, .colour = textColour, .align = Align::Centre}), 300, 2, 110);
}

void AwardCoupleItemRenderer::commitData() {
    const auto [left, right] = columnsOf(data()["text"].toText());
    amountLabel->setText(left);
    timesLabel->setText(right);
    // Even ranks, counted from 0, get the stripe.
    stripe->setVisible(data()["rank"].toInt() % 2 == 0);
}

}  // namespace game::awardCouple
