#include "game/modules/activity/ActivityView.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/modules/activity/ActivityTextItemRenderer.h"

namespace game::activity {

namespace {

constexpr int GIFT_CODES = 8;

struct Arrangement {
    Point texts;
    double descriptionWidth;
    Rect board;
    Point table;
    RowPlaces row;
};
constexpr Arrangement NARROW{{290, 30}, 468, {330, 170, 580, 260}, {569, 200}, {{569, 40}, 370}};
constexpr Arrangement WIDE{{50, 10}, 750, {50, 100, 860, 340}, {849, 270}, {{849, 37}, 300}};

// Estimates whether the rewards of this row are too wide for the narrow table. Every character counts as if
// it was as wide as a Chinese one.
bool needsWholePage(const Ref<ActivityAwardData>& row) {
    constexpr double CHARACTER = 24, ROOM = 330;
    double width = CHARACTER * characterCount(row->awardG + row->awardE + row->award_right);
    for (const auto& [amount, icon] : {std::pair{row->awardG, "red-diamond"}, {row->awardE, "silver-icon"}})
        width += amount.empty() ? 0 : picture(icon, "sceneIcons")->width();
    return width >= ROOM;
}

}  // namespace

void ActivityView::initialize() {
    addBackdrop();
    host = addNook("goddess/girl", "activity");
    codeHost = addNook("goddess/girl", "giftCode");
    period = addPeriod(0, 0);
    createDetails();
    createCodeRow();
    on("addedToStage", this, &ActivityView::clearInput);
}

void ActivityView::createDetails() {
    const FontLook heading{.size = 22, .colour = Ink::ACCENT};
    details = add(make<Container>());
    caption = details->add(label(heading, text("activity_content")));
    descriptionArea = details->add(make<ScrollContainer>(Column{}));
    description = descriptionArea->add(paragraph({.size = 22, .colour = Ink::PLAIN}));
    board = details->add(panel(Panel::PANEL_TWO));
    conditionHeader = details->add(label(heading, text("activity_conclude")));
    rewardHeader = details->add(label(heading, text("activity_award")));
    table = details->add(make<List>());
    table->setSelectable(false);
}

void ActivityView::createCodeRow() {
    Atlases::keepFor(this, "lights");
    codeRow = add(make<Container>(), 316, 214);
    codeRow->add(light("rays", {420, 420}, 0xFFC860, 0.35), 290, -70);
    codeRow->add(picture("levelReward/level-package", "modulesUI4"), 205, -182);
    codeRow->add(panel(Panel::PANEL_TWO), -16, -18, 612, 106);
    codeRow->add(label(24, Ink::ACCENT, text("activity_input")), 0, 18);
    code = codeRow->add(make<TextInput>(), 150, 12, 290, 45);
    code->setName("giftCode");
    const auto claim = codeRow->add(button("blue48"), 460, 0, 120, 70);
    claim->setIcon(texture("lingqu", "wordart"));
    claim->setName("claim");
    claim->onTap(this, [this] {
        dispatch("exchangeActiveNum", Value::object({{"activeNum", code->text()}}));
    });
}

void ActivityView::commitSelectedData() {
    const std::pair now{selectedData()->type, selectedData()->stime};
    const bool isRenewed = std::exchange(season, now) == now;
    const double line = descriptionArea->scrollY(), row = table->scrollY();
    const bool isForCodes = selectedData()->type == GIFT_CODES;
    const auto rows = selectedData()->reward_desc.records<ActivityAwardData>();
    for (int rank = 0; const auto& row : rows)
        row->rank = rank++;
    if (!rows.empty())
        isWide = std::ranges::any_of(rows, needsWholePage);
    arrange();
    description->setText(selectedData()->active_desc);
    table->setDataProvider(make<ListCollection>(isForCodes ? Value() : Value(rows)));
    setAllVisible(!isForCodes, period, details);
    setAllVisible(!rows.empty(), conditionHeader, rewardHeader);
    codeRow->setVisible(isForCodes);
    host->setVisible(!isForCodes && !isWide);
    codeHost->setVisible(isForCodes);
    // The list of activities is loaded again every hour. If the activity is still the same, restore the
    // scroll positions, because the player may be reading.
    if (!isRenewed)
        return;
    table->validate();
    table->scrollTo(0, row);
    descriptionArea->validate();
    descriptionArea->scrollTo(0, line);
}

void ActivityView::arrange() {
    const Arrangement& at = isWide ? WIDE : NARROW;
    const double second = at.texts.y + 32;
    period->place(at.texts.x, at.texts.y);
    caption->place(at.texts.x, second);
    descriptionArea->place(at.texts.x + 110, second, at.descriptionWidth, at.board.y - second - 2);
    descriptionArea->scrollToStart();
    description->setWidth(at.descriptionWidth);
    board->place(at.board.x, at.board.y, at.board.width, at.board.height);
    conditionHeader->place(at.board.x + 26, at.board.y + 14);
    rewardHeader->place(at.board.x + 6 + at.row.rewardsX, at.board.y + 14);
    table->place(at.board.x + 6, at.board.y + 53, at.table.x, at.table.y);
    table->setCellFactory(cells<ActivityTextItemRenderer>(at.row));
}

}  // namespace game::activity
