/*
 * Builds a panel once and writes the figures of a deck into it again on each draw(). fillData()
 * only copies the record and marks the data as invalid, so the bars and labels change when draw()
 * runs next. Bars and quality lines share percentOf(), which relates a number of copies to all
 * cards of the deck.
 */
#include "game/controls/decks/CardSetKitDetailCanvas.h"

#include <cmath>

#include "engine/display/Touch.h"
#include "game/manager/DataManager.h"

namespace game {

namespace {

constexpr double BARS_BOTTOM = 200, MAX_BAR_HEIGHT = 120;

}  // namespace

void CardSetKitDetailCanvas::initialize() {
    sheet = add(panel(Panel::PANEL_TWENTYONE), 0, 0, 565, 285);
    // Each title is given by its middle, because the pictures differ in width. A picture 80 wide
    // around 100 starts at 60.
    for (const auto& [title, middle] :
         {std::pair("card-combat", 100), {"title-ready", 282}, {"title-quality", 468}}) {
        const auto titlePicture = sheet->add(picture(title, "wordart"));
        titlePicture->place(middle - titlePicture->width() / 2, 24);
    }
    sheet->add(picture("cardset/line", "modulesUI"), 182, 22);
    sheet->add(picture("cardset/line", "modulesUI"), 378, 22);
    lblPower = sheet->add(label({.size = 32, .colour = 0xF47B1A, .bold = true, .align = Align::Centre}), 20,
                          120, 160);
    for (int i = 0; i < COLUMN_COUNT; ++i) {
        const double x = 211 + 30 * i;
        roundBars[i] = sheet->add(make<Quad>(22, 0, 0x7FFF00), x, BARS_BOTTOM);
        sheet->add(label({.size = 20, .bold = true, .align = Align::Centre}, std::to_string(i + 1)), x,
                   BARS_BOTTOM + 4, 22);
        qualityLabels[i] = sheet->add(label("font20_bold"), 396, 85 + 25 * i);
        qualityLabels[i]->setMarkup(true);
    }
    sheet->add(label({.size = 16, .align = Align::Right}, text("cardSet_guanbitishi")), 250, 248, 300);
    on("touch", this, [this](Event& event) {
        // A touch on the panel has the panel or one of its parts as target, so only a touch beside
        // it closes the view.
        if (const Touch& touch = Touch::of(event); touch.ended() && touch.target() == this)
            bubble("Close");
    });
}

void CardSetKitDetailCanvas::fillData(const CardSetKitDetailData& detail) {
    statistics = detail;
    invalidate(Flag::Data);
}

// Rounds to whole percents, so the shares needn't add up to 100: 1 of 3 cards gives 33. An empty
// deck gives 0 instead of a division by zero.
int CardSetKitDetailCanvas::percentOf(int copies) const {
    return statistics.sumCards > 0 ? static_cast<int>(std::lround(100.0 * copies / statistics.sumCards)) : 0;
}

void CardSetKitDetailCanvas::draw() {
    sheet->place(std::round((width() - sheet->width()) / 2), std::round((height() - sheet->height()) / 2));
    lblPower->setText(std::to_string(statistics.cardKitPower));
    for (int i = 0; i < COLUMN_COUNT; ++i) {
        // Set the height before the position, which is derived from it. At 25 percent, the bar is
        // 30 high and starts at 170, so it stands on the line at 200.
        roundBars[i]->setHeight(MAX_BAR_HEIGHT * percentOf(statistics.round[i]) / 100);
        roundBars[i]->setY(BARS_BOTTOM - roundBars[i]->height());
        const std::string line = text("quality_" + std::to_string(i + 1)) + ":" +
                                 std::to_string(statistics.quality[i]) + " (" +
                                 std::to_string(percentOf(statistics.quality[i])) + "%)";
        qualityLabels[i]->setText(coloured(static_cast<Colour>(DataManager::CARD_COLOR[i + 1]), line));
    }
}

}  // namespace game
