/*
 * Switches the window between its two parts when data for one of them arrive. Data may come before
 * the window is built: showPart() then only records the part, and initialize() adds it later.
 */
#include "game/modules/onlineActivity/OnlineActivityView.h"

#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/manager/GameConfig.h"

namespace game::onlineActivity {

void OnlineActivityView::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    for (Control* part : std::initializer_list<Control*>{announcement.get(), race.get()})
        part->on(ControlsEvent::CLOSE, this, [this] { dispatch(ControlsEvent::CLOSE); });
    // If the server has not answered yet, show the announcement, because the player needs a close button.
    showPart(shownPart ? std::exchange(shownPart, nullptr) : announcement.get());
}

void OnlineActivityView::actListSetData(const Value& activities) {
    race->reset();
    announcement->setData(activities);
    showPart(announcement.get());
}

void OnlineActivityView::blueWinSetData(const Value& state) {
    race->setData(state);
    showPart(race.get());
}

void OnlineActivityView::showPart(Control* part) {
    // This return would also stop initialize() from adding a part that was recorded earlier. That
    // is why initialize() clears `shownPart` with std::exchange before it passes the part on.
    if (shownPart == part)
        return;
    if (shownPart)
        shownPart->removeFromParent();
    shownPart = part;
    if (isInitialized())
        centreIn(add(Ref<Control>(part)), contentBounds());
}

}  // namespace game::onlineActivity
