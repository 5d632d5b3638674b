/*
 * Builds all controls once, then for each record picks a layout, fills the texts and the table,
 * and shows either the details or the gift code row. commitSelectedData drives this. It examines
 * the rewards before it calls arrange, because isWide chooses between the two layouts. It also
 * saves the scroll positions first, as arrange moves the description back to its start, and puts
 * them back last if the activity is still the same.
 */
#include "game/modules/activity/ActivityView.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/modules/activity/ActivityTextItemRenderer.h"

namespace game::activity {

namespace {

constexpr int GIFT_CODES_TYPE = 8;

struct PageLayout {
    Point textPosition;
    double descriptionWidth;
    Rect panelArea;
    Point tableSize;
    RowLayout rowLayout;
};
// The wide layout mainly gives the rewards more room: a narrow row leaves 569 - 370 = 199 for
// them, a wide row 849 - 300 = 549.
constexpr PageLayout NARROW{{290, 30}, 468, {330, 170, 580, 260}, {569, 200}, {{569, 40}, 370}};
constexpr PageLayout WIDE{{50, 10}, 750, {50, 100, 860, 340}, {849, 270}, {{849, 37}, 300}};

// Estimates whether the rewards of this row are too wide for the narrow table. Every character counts as if
// it was as wide as a Chinese one.
bool needsWideTable(const Ref<ActivityAwardData>& row) {
    // For example, 12 characters count as 288, so icons with a total width of 42 or more reach 330
    // and make the table wide. An empty amount adds no icon.
    constexpr double CHARACTER_WIDTH = 24, MAX_NARROW_WIDTH = 330;
    double width = CHARACTER_WIDTH * characterCount(row->awardG + row->awardE + row->award_right);
    for (const auto& [amount, icon] : {std::pair{row->awardG, "red-diamond"}, {row->awardE, "silver-icon"}})
        width += amount.empty() ? 0 : picture(icon, "sceneIcons")->width();
    return width >= MAX_NARROW_WIDTH;
}

}  // namespace

void ActivityView::initialize() {
    addBackdrop();
    girl = addPaintedBackdrop("goddess/girl", "activity");
    giftCodeGirl = addPaintedBackdrop("goddess/girl", "giftCode");
    periodLabel = addPeriod(0, 0);
    createDetails();
    createCodeRow();
    // Empties the text field each time the page comes onto the stage, so that no earlier code is
    // left in it.
    on("addedToStage", this, &ActivityView::clearInput);
}

void ActivityView::createDetails() {
    const FontOptions heading{.size = 22, .colour = Ink::ACCENT};
    details = add(make<Container>());
    descriptionHeader = details->add(label(heading, text("activity_content")));
    descriptionArea = details->add(make<ScrollContainer>(Column{}));
    description = descriptionArea->add(paragraph({.size = 22, .colour = Ink::PLAIN}));
    tablePanel = details->add(panel(Panel::PANEL_TWO));
    conditionHeader = details->add(label(heading, text("activity_conclude")));
    rewardHeader = details->add(label(heading, text("activity_award")));
    table = details->add(make<List>());
    table->setSelectable(false);
}

void ActivityView::createCodeRow() {
    Atlases::loadForWindow(this, "lights");
    codeRow = add(make<Container>(), 316, 214);
    codeRow->add(light("rays", {420, 420}, 0xFFC860, 0.35), 290, -70);
    codeRow->add(picture("levelReward/level-package", "modulesUI4"), 205, -182);
    codeRow->add(panel(Panel::PANEL_TWO), -16, -18, 612, 106);
    codeRow->add(label(24, Ink::ACCENT, text("activity_input")), 0, 18);
    codeInput = codeRow->add(make<TextInput>(), 150, 12, 290, 45);
    codeInput->setName("giftCode");
    const auto btnClaim = codeRow->add(button("blue48"), 460, 0, 120, 70);
    btnClaim->setIcon(texture("lingqu", "wordart"));
    btnClaim->setName("claim");
    // The text is read when the button is tapped, so the event carries what the field holds at
    // that moment.
    btnClaim->onTap(this, [this] { dispatch("exchangeActiveNum", {{"activeNum", codeInput->text()}}); });
}

void ActivityView::commitSelectedData() {
    const std::pair newSeason{selectedData()->type, selectedData()->stime};
    // exchange stores the new pair and returns the old one, so this line both compares and
    // remembers. A later run of the same type has another start time and therefore counts as a
    // different activity.
    const bool isSameSeason = std::exchange(shownSeason, newSeason) == newSeason;
    const double descriptionScrollY = descriptionArea->scrollY(), tableScrollY = table->scrollY();
    const bool isForCodes = selectedData()->type == GIFT_CODES_TYPE;
    const auto rows = selectedData()->reward_desc.records<ActivityAwardData>();
    // Must happen before the table gets its data, because each row reads its rank to choose its
    // stripe.
    for (int rowIndex = 0; const auto& row : rows)
        row->rank = rowIndex++;
    // Without rewards there is nothing to measure, so the page keeps the layout that it had
    // before.
    if (!rows.empty())
        isWide = std::ranges::any_of(rows, needsWideTable);
    arrange();
    description->setText(selectedData()->active_desc);
    table->setDataProvider(make<ListCollection>(isForCodes ? Value() : Value(rows)));
    setAllVisible(!isForCodes, periodLabel, details);
    // Both headers are children of details, so for gift codes they stay hidden even if the record
    // has rows.
    setAllVisible(!rows.empty(), conditionHeader, rewardHeader);
    codeRow->setVisible(isForCodes);
    // The narrow layout begins at x 290 and leaves the figure its place; the wide one begins at x
    // 50 and would cover it.
    girl->setVisible(!isForCodes && !isWide);
    giftCodeGirl->setVisible(isForCodes);
    // The list of activities is loaded again every hour. If the activity is still the same, restore the
    // scroll positions, because the player may be reading.
    if (!isSameSeason)
        return;
    // The new rows must be laid out before scrolling, so that the saved position is applied to the
    // finished content. The same holds for the description below.
    table->validate();
    table->scrollTo(0, tableScrollY);
    descriptionArea->validate();
    descriptionArea->scrollTo(0, descriptionScrollY);
}

void ActivityView::arrange() {
    const PageLayout& pageLayout = isWide ? WIDE : NARROW;
    const double secondLineY = pageLayout.textPosition.y + 32;
    periodLabel->place(pageLayout.textPosition.x, pageLayout.textPosition.y);
    descriptionHeader->place(pageLayout.textPosition.x, secondLineY);
    // The description fills the space down to the panel: 170 - 62 - 2 = 106 high in the narrow
    // layout, 100 - 42 - 2 = 56 in the wide one. Longer texts scroll.
    descriptionArea->place(pageLayout.textPosition.x + 110, secondLineY, pageLayout.descriptionWidth,
                           pageLayout.panelArea.y - secondLineY - 2);
    descriptionArea->scrollToStart();
    description->setWidth(pageLayout.descriptionWidth);
    tablePanel->place(pageLayout.panelArea.x, pageLayout.panelArea.y, pageLayout.panelArea.width,
                      pageLayout.panelArea.height);
    conditionHeader->place(pageLayout.panelArea.x + 26, pageLayout.panelArea.y + 14);
    // The 6 is the table's own inset, so the header stands exactly above the rewards, at 330 + 6 +
    // 370 = 706 in the narrow layout.
    rewardHeader->place(pageLayout.panelArea.x + 6 + pageLayout.rowLayout.rewardsX,
                        pageLayout.panelArea.y + 14);
    table->place(pageLayout.panelArea.x + 6, pageLayout.panelArea.y + 53, pageLayout.tableSize.x,
                 pageLayout.tableSize.y);
    // The cells receive the row layout when they are made, so a change of layout needs a new
    // factory. The caller sets the data only afterwards.
    table->setCellFactory(cells<ActivityTextItemRenderer>(pageLayout.rowLayout));
}

}  // namespace game::activity
