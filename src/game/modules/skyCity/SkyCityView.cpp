/*
 * Adds both windows to the view and passes their close events on, so that closing either one
 * closes the whole sky city.
 */
#include "game/modules/skyCity/SkyCityView.h"

#include "game/base/ForwardEvents.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"

namespace game::skyCity {

void SkyCityView::initialize() {
    FullWindow::initialize();
    skyCityChallengeWin->setName("skyCityChallengeWin");
    skyCitySelectWin->setName("skyCitySelectWin");
    // Both windows stay hidden until data arrives. The controller relies on this when the first
    // request fails.
    add(skyCityChallengeWin)->setVisible(false);
    centreIn(add(skyCitySelectWin), {0, 0, width(), height()})->setVisible(false);
    for (Object* window : std::initializer_list<Object*>{skyCitySelectWin.get(), skyCityChallengeWin.get()})
        forwardEvents(window, {ControlsEvent::CLOSE}, *this);
}

}  // namespace game::skyCity
