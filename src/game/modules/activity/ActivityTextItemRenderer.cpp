/*
 * Lays out one table row from left to right with a running x position, nextX. The condition is
 * written first, then the rewards start again at the fixed column rowLayout.rewardsX. Only when
 * all parts have been measured does the row take its height, centre the parts vertically and fit
 * the stripe to its size.
 */
#include "game/modules/activity/ActivityTextItemRenderer.h"

#include "engine/text/Characters.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"

namespace game::activity {

namespace {

constexpr int FONT_SIZE = 20;

}  // namespace

void ActivityTextItemRenderer::initialize() {
    stripe = add(panel(Panel::PANEL_FOURTEEN));
    parts = add(make<Container>());
}

void ActivityTextItemRenderer::commitData() {
    const auto row = data<ActivityAwardData>();
    if (!row)
        return;
    parts->disposeChildren();
    writeCondition(row->condition);
    writeRewards(*row);
    // The layout height is a minimum: with 40, parts 60 high make a row of 63, while parts 24 high
    // leave it at 40.
    setSize(rowLayout.size.x, std::max(rowLayout.size.y, parts->height() + 3));
    for (const auto& part : parts->children())
        part->setY(std::floor((height() - part->height()) / 2));
    stripe->setSize(width(), height());
    // Ranks count from 0, so the first row is plain and the second has the stripe.
    stripe->setVisible(row->rank % 2 == 1);
}

// A condition has up to three parts, separated by "/": a text, the name of a picture, and a text in another
// colour. An example is "累计消费/red-diamond/500". Long words are squeezed, so that nothing covers the rewards.
void ActivityTextItemRenderer::writeCondition(const std::string& condition) {
    const std::vector<std::string> pieces = split(condition, '/');
    const auto words = label(FONT_SIZE, Ink::PLAIN, pieces[0]);
    nextX = 20;
    append(words, 5);
    if (pieces.size() > 1)
        append(picture(pieces[1]), 5);
    if (pieces.size() > 2)
        append(label(FONT_SIZE, Ink::ACCENT, pieces[2]), 5);
    // nextX includes the last gap of 5. If the condition ends at 390 and the rewards begin at 370,
    // the overlap is 25: the words become 25 narrower and the parts after them move 25 to the
    // left.
    const double overlap = nextX - rowLayout.rewardsX;
    if (overlap <= 0)
        return;
    words->setMaxWidth(words->width() - overlap);
    for (const auto& part : parts->children())
        if (part != words)
            part->setX(part->x() - overlap);
}

void ActivityTextItemRenderer::writeRewards(const ActivityAwardData& row) {
    nextX = rowLayout.rewardsX;
    for (const auto& [amount, currency] : {std::pair{row.awardG, "G"}, {row.awardE, "S"}})
        if (!amount.empty()) {
            append(currencyIcon(currency), 2);
            append(label(FONT_SIZE, Ink::PLAIN, amount), 8);
        }
    if (row.award_right.empty())
        return;
    const auto otherRewards = paragraph({.size = FONT_SIZE, .colour = Ink::PLAIN}, row.award_right);
    // Amounts may have used up the row, so the text keeps room for at least two characters, 40
    // wide.
    otherRewards->setWidth(std::max<double>(2 * FONT_SIZE, rowLayout.size.x - nextX - 4));
    append(otherRewards, 0);
}

void ActivityTextItemRenderer::append(Ref<DisplayObject> part, double gap) {
    // Validated at once, because the next line needs the measured width.
    parts->add(part, nextX, 0)->validate();
    nextX += part->width() + gap;
}

}  // namespace game::activity
