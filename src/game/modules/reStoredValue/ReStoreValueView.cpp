/*
 * Fills the activity page from the server's data: the end time, the main reward card, the days
 * left and a list of fifteen rows. initialize() builds the controls once, and commitData() writes
 * the data into them each time it runs. After the first data on an open page, the list moves to
 * the row that matters most to the player.
 */
#include "game/modules/reStoredValue/ReStoreValueView.h"

#include <ctime>

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/reStoredValue/RestoreValueListItemRenderer.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::reStoredValue {

namespace {

constexpr int DAYS = 15;

// Returns a time in the time zone of the device, such as "2014.10.9 8:5:0".
std::string dateAndTime(std::time_t moment) {
    // localtime_r writes into the local struct, so no buffer is shared with other callers. The
    // minus signs in the format drop leading zeros, as in "8:5:0".
    std::tm local{};
    localtime_r(&moment, &local);
    char buffer[48];
    std::strftime(buffer, sizeof buffer, "%Y.%-m.%-d %-H:%-M:%-S", &local);
    return buffer;
}

}  // namespace

void ReStoreValueView::initialize() {
    Atlases::loadForWindow(this, "lights");
    addBackdrop();
    add(panel(Panel::PANEL_EIGHTTEEN), 40, 18, 310, 420);
    add(label(22, Ink::PLAIN,
              text("storeValue_show0") + "\n" + text("storeValue_show1") + "\n" + text("storeValue_show2")),
        72, 30);
    endTimeLabel =
        add(label({.size = 18, .colour = Ink::ACCENT, .align = Align::Centre}, text("storeValue_show3")), 40,
            134, 310);
    add(light("rays", {300, 280}, 0xFFC040, 0.6), 195, 280);
    mainReward = add(make<TapCardItemRenderer>(), 127, 186);
    mainReward->setScale(1.3);
    // Hidden until commitData() has a card to put into it.
    mainReward->setVisible(false);
    mainReward->on(ControlsEvent::TAP, this, [](Event& event) { CardTip::show(event.data); });
    remainingDaysLabel =
        add(label({.size = 22, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 40, 394, 310);
    list = add(make<List>(cells<RestoreValueListItemRenderer>(), Column{.gap = 8}), 362, 18, 564, 420);
    list->setName("days");
    list->setSelectable(false);
    list->setDataProvider(days);
    // Closing the page resets the flag, so the list scrolls to the right row again at the next
    // opening.
    on("removedFromStage", this, [this] { hasScrolled = false; });
}

void ReStoreValueView::commitData() {
    const int daysLeft = data()["max_day"].toInt();
    endTimeLabel->setText(text("storeValue_show3") + dateAndTime(data()["end"].toInt()));
    mainReward->setData(DataManager::getCardByID(data()["card_id"].toInt()));
    mainReward->setVisible(true);
    remainingDaysLabel->setText(daysLeft == 0 ? text("storeValue_storeAll")
                                              : text("storeValue_leaveTime") + std::to_string(daysLeft) +
                                                    text("storeValue_tian"));
    Value rows = Value::array();
    // `invites` is true for the rows up to the player's count of days, and for the first row in
    // any case. With cons_day 3, these are rows 0, 1 and 2; with cons_day 0, only row 0.
    for (int row = 0; row < DAYS; ++row)
        rows.append(Value::object(
            {{"info", data()["day_info"][row]}, {"invites", row == 0 || row < data()["cons_day"].toInt()}}));
    days->replaceAll(rows);
    // The order of the two tests matters. While the page is off the stage, the exchange isn't
    // evaluated, so the flag stays false and the scroll is still to come.
    if (!isOnStage() || std::exchange(hasScrolled, true))
        return;
    list->scrollToEnd();
    // This second call decides where the list comes to rest.
    list->scrollToIndex(rowToShow());
}

// Returns the first row with a reward that the player can claim. If there is none, returns the row that
// belongs to a top-up of today.
int ReStoreValueView::rowToShow() const {
    for (int row = 0; row < DAYS; ++row)
        if (data()["day_info"][row]["flag"].toInt() == AdventureCmd::CLAIMABLE)
            return row;
    // Days count from 1 and rows from 0, so cons_day 4 gives row 3. The clamp turns cons_day 0
    // into row 0, and a count above 15 into row 14.
    return std::clamp(data()["cons_day"].toInt() - 1, 0, DAYS - 1);
}

}  // namespace game::reStoredValue
