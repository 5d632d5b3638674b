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

namespace game::reStoredValue {

namespace {

constexpr int DAYS = 15;

// Returns a time in the time zone of the device, such as "2014.10.9 8:5:0".
std::string dateAndTime(std::time_t moment) {
    std::tm local{};
    localtime_r(&moment, &local);
    char written[48];
    std::strftime(written, sizeof written, "%Y.%-m.%-d %-H:%-M:%-S", &local);
    return written;
}

}  // namespace

void ReStoreValueView::initialize() {
    Atlases::keepFor(this, "lights");
    addBackdrop();
    add(panel(Panel::PANEL_EIGHTTEEN), 40, 18, 310, 420);
    add(label(22, Ink::PLAIN,
              text("storeValue_show0") + "\n" + text("storeValue_show1") + "\n" + text("storeValue_show2")),
        72, 30);
    end = add(label({.size = 18, .colour = Ink::ACCENT, .align = Align::Centre}, text("storeValue_show3")),
              40, 134, 310);
    add(light("rays", {300, 280}, 0xFFC040, 0.6), 195, 280);
    prize = add(make<TapCardItemRenderer>(), 127, 186);
    prize->setScale(1.3);
    prize->setVisible(false);
    prize->on(ControlsEvent::TAP, this, [](Event& event) { CardTip::show(event.data); });
    remaining =
        add(label({.size = 22, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 40, 394, 310);
    list = add(make<List>(cells<RestoreValueListItemRenderer>(), Column{.gap = 8}), 362, 18, 564, 420);
    list->setName("days");
    list->setSelectable(false);
    list->setDataProvider(days);
    on("removedFromStage", this, [this] { isTurned = false; });
}

void ReStoreValueView::commitData() {
    const int left = data()["max_day"].toInt();
    end->setText(text("storeValue_show3") + dateAndTime(data()["end"].toInt()));
    prize->setData(DataManager::getCardByID(data()["card_id"].toInt()));
    prize->setVisible(true);
    remaining->setText(left == 0
                           ? text("storeValue_storeAll")
                           : text("storeValue_leaveTime") + std::to_string(left) + text("storeValue_tian"));
    Value rows = Value::array();
    for (int place = 0; place < DAYS; ++place)
        rows.append(Value::object({{"info", data()["day_info"][place]},
                                   {"invites", place == 0 || place < data()["cons_day"].toInt()}}));
    days->replaceAll(rows);
    if (!isOnStage() || std::exchange(isTurned, true))
        return;
    list->scrollToEnd();
    list->scrollToIndex(wantedRow());
}

// Returns the first row with a reward that the player can claim. If there is none, returns the row that
// today's top-up completes.
int ReStoreValueView::wantedRow() const {
    for (int place = 0; place < DAYS; ++place)
        if (data()["day_info"][place]["flag"].toInt() == RestoreValueListItemRenderer::DUE)
            return place;
    return std::clamp(data()["cons_day"].toInt() - 1, 0, DAYS - 1);
}

}  // namespace game::reStoredValue
