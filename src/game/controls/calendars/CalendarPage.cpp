/*
 * Shows the rows of a calendar and sends the player's taps to the model. A cell bubbles "claimRow"
 * with its row's number, the page turns that into its own claim event, and the controller passes
 * the number to the model. In the other direction, the model's "calendarOpened" makes the page
 * scroll to the current row, once for each stay on the stage.
 */
#include "game/controls/calendars/CalendarPage.h"

#include "engine/core/Event.h"
#include "game/controls/Backdrop.h"
#include "game/controls/items/RewardRow.h"

namespace game {

void CalendarPage::addLandscape() {
    game::addBackdrop(*this, {"calendars", "calendar/land"}, {11, -10, 938, 474}, 0xFFFFFF);
}

void CalendarPage::addRows(CellFactory factory, const Rect& area) {
    lstItem = add(make<List>(std::move(factory), Column{.horizontal = EntryAlign::Centre}), area.x, area.y,
                  area.width, area.height);
    lstItem->setName("lstItem");
    lstItem->setSelectable(false);
    lstItem->setDataProvider(model()->rows);
    // The cell sends a bare number. Here it is wrapped in an object under the name `field`, where
    // the controller looks for it.
    lstItem->on("claimRow", this, [this](Event& event) { dispatch(claimEvent, {{field, event.data}}); });
    on("removedFromStage", this, [this] { hasScrolled = false; });
}

void CalendarPage::showRows() {
    // The list must know its new rows before it can scroll to one of them.
    validate();
    if (std::exchange(hasScrolled, true))
        return;
    if (const int row = rowToShow(); row >= 0) {
        lstItem->scrollToEnd();
        lstItem->scrollToIndex(row, 0.5);
    }
}

// Finds the last row whose number is not above curDay, so the rows must be sorted by number. With
// rows 1, 3, 5 and day 4, the first later row has index 2 and the result is 1, the row of day 3.
// Without such a row the result is -1.
int CalendarPage::rowToShow() const {
    const auto& rows = model()->rows->items();
    const auto later = std::ranges::upper_bound(
        rows, model()->curDay, {}, [](const Value& row) { return row.as<CalendarRow>()->number; });
    return static_cast<int>(later - rows.begin()) - 1;
}

void CalendarCell::addRewards(CellFactory factory, const Rect& area) {
    rewards = add(rewardRow(std::move(factory), 5), area.x, area.y, area.width, area.height);
}

void CalendarCell::addButton(const char* style, const Rect& area) {
    btnClaim = add(button(style), area.x, area.y, area.width, area.height)->onTap(this, [this] {
        bubble("claimRow", data<CalendarRow>()->number);
    });
    btnClaim->setName("claim");
}

// Fills the parts that addRewards() and addButton() create, so a derived cell must have called
// both.
void CalendarCell::commitData() {
    const auto row = data<CalendarRow>();
    if (!row)
        return;
    rewards->setDataProvider(make<ListCollection>(row->rewards));
    // An unknown flag takes the nearest known state, which keeps the index inside the table.
    const int flag = std::clamp<int>(row->flag, CalendarRow::CLAIMED, CalendarRow::NOT_REACHED);
    const ButtonState& state = buttonStates[static_cast<std::size_t>(flag - CalendarRow::CLAIMED)];
    const bool isPicture = std::string_view(state.caption).find('_') == std::string_view::npos;
    btnClaim->setIcon(isPicture ? texture(state.caption, "wordart") : nullptr);
    btnClaim->setLabel(isPicture ? "" : text(state.caption));
    btnClaim->setEnabled(state.isEnabled);
    btnClaim->setVisible(state.isVisible);
}

// The base class fills the cell first, and the parts that a currency does not need are hidden
// afterwards.
void LoginRawardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    if (const auto award = dataVO(); award && rewardKind(award->type) == RewardKind::Currency)
        setAllVisible(false, base, imgBg);
}

void CalendarController::initialize() {
    // Loads the rows anew whenever the page is shown.
    callWhenShown([this] { model()->refresh(); });
    model()->on("calendarOpened", this, [this] { view()->showRows(); });
    const auto& page = *view();
    view()->on(page.claimEvent, this,
               [this, field = page.field](Event& event) { model()->claim(event.data[field].toInt()); });
}

}  // namespace game
