/*
 * Fills the cells of the member list and of the guild's log. The two fit their text in different
 * ways: a member's columns shrink to a fixed width, while a log line keeps its font size and
 * determines the height of its cell.
 */
#include "game/modules/corps/items/CorpsMemberItems.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/records/corps/CorpsRecords.h"

namespace game::corps {

namespace {

constexpr double WIDTH = 455, HEIGHT = 40;
// Longer texts become smaller, so that the columns never touch each other.
constexpr double MAX_COLUMN_WIDTHS[] = {128, 52, 76, 74, 80};
constexpr Colour PLAIN_COLOUR = 0xFFEBC6, CHOSEN_COLOUR = 0xFF9078;
constexpr double NEWS_WIDTH = 410;

// Codes 3 to 5 put the numbers 1 to 3 into the text, so 4 gives 2. Code 2 and unknown codes get
// the offline text without a number.
std::string onlineStateText(int code) {
    constexpr int ONLINE = 1, OFFLINE = 2, OFFLINE_LONG = 6;
    if (code == ONLINE)
        return text("zaixian");
    if (code == OFFLINE_LONG)
        return text("corps_lixianMore");
    return code > OFFLINE && code < OFFLINE_LONG ? text("corps_lixian", code - OFFLINE)
                                                 : text("friendShip_lixian");
}

}  // namespace

void CorpsPlayerItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    add(picture("ArmyGroup/slip", "guild"));
    for (auto& column : columns)
        column = add(label({.size = 18, .colour = PLAIN_COLOUR, .bold = true}));
}

void CorpsPlayerItemRenderer::commitData() {
    const auto member = data<CorpsMemberVO>();
    if (!member)
        return;
    const std::string columnTexts[] = {member->nickname, std::to_string(member->level), member->place_name,
                                       std::to_string(member->contribute), onlineStateText(member->onls)};
    for (std::size_t i = 0; i < COLUMN_COUNT; ++i) {
        columns[i]->setText(columnTexts[i]);
        // Brings the width up to date before it is used. A name of 160 pixels gets the scale 128 /
        // 160 = 0.8, and the lower limit of 1 prevents a division by zero for an empty text.
        columns[i]->validate();
        columns[i]->setScale(std::min(1.0, MAX_COLUMN_WIDTHS[i] / std::max(1.0, columns[i]->width())));
        centreOn(columns[i], {COLUMN_X[i], HEIGHT / 2});
    }
}

void CorpsPlayerItemRenderer::draw() {
    // The colour depends on the selection, which can change without new data, so commitData() does
    // not set it.
    for (const auto& column : columns)
        column->setFormat(textFormat(18, isSelected() ? CHOSEN_COLOUR : PLAIN_COLOUR, true));
    BaseListItemRenderer::draw();
}

void CorpsDescItemRenderer::initialize() {
    line = add(paragraph({.size = 18, .colour = PLAIN_COLOUR}), 0, 2, NEWS_WIDTH);
}

void CorpsDescItemRenderer::commitData() {
    if (const auto news = data<CorpsNewsVO>())
        line->setText(news->str);
    // Must precede setSize(), which needs the height of the new text. The 4 extra pixels are 2
    // above and 2 below the line.
    line->validate();
    setSize(NEWS_WIDTH, line->height() + 4);
}

}  // namespace game::corps
