#include "game/modules/onlineActivity/OnlineActivityView.h"

#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/manager/GameConfig.h"

namespace game::onlineActivity {

void OnlineActivityView::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    for (Control* face : std::initializer_list<Control*>{notice.get(), race.get()})
        face->on(ControlsEvent::CLOSE, this, [this] { dispatch(ControlsEvent::CLOSE); });
    // If the server has not answered yet, show the announcement, because the player needs a close button.
    turnTo(shown ? std::exchange(shown, nullptr) : notice.get());
}

void OnlineActivityView::actListSetData(const Value& events) {
    race->reset();
    notice->setData(events);
    turnTo(notice.get());
}

void OnlineActivityView::blueWinSetData(const Value& state) {
    race->setData(state);
    turnTo(race.get());
}

void OnlineActivityView::turnTo(Control* face) {
    if (shown == face)
        return;
    if (shown)
        shown->removeFromParent();
    shown = face;
    if (isInitialized())
        centreIn(add(Ref<Control>(face)), contentBounds());
}

void OnlineActivityView::onDispose() {
    notice->dispose();
    race->dispose();
    View::onDispose();
}

}  // namespace game::onlineActivity
