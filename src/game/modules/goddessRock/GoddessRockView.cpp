/*
 * Shows the page, and opens one of its two pop-ups over it. Each method that opens a pop-up first
 * removes the other one from its parent. Taps on the page and in the rules are passed on as events
 * of the view, while the ranking opens only through openRockRankWin(), which the controller calls
 * when the reply has arrived.
 */
#include "game/modules/goddessRock/GoddessRockView.h"

#include "engine/core/Event.h"
#include "game/controls/ActivityPage.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/goddessRock/parts/GodRockRuleWin.h"
#include "game/modules/goddessRock/parts/GoddessRockRankWin.h"
#include "game/modules/goddessRock/parts/GoddessRockWin.h"

namespace game::goddessRock {

// Only goddessRockWin becomes a child of the page. The pop-ups are shown through
// CustomPopUpManager, and the same two objects are used for each opening.
GoddessRockView::GoddessRockView()
    : goddessRockWin(make<GoddessRockWin>()),
      godRockRuleWin(adopt(make<GodRockRuleWin>())),
      godRockRankWin(adopt(make<GoddessRockRankWin>())) {
    setSize(ActivityPage::WIDTH, ActivityPage::HEIGHT);
    goddessRockWin->setVisible(false);
    godRockRuleWin->setName("godRockRuleWin");
    godRockRankWin->setName("godRockRankWin");
}

GoddessRockView::~GoddessRockView() = default;

void GoddessRockView::initialize() {
    add(goddessRockWin);
    goddessRockWin->on("clickRule", this, &GoddessRockView::openRules);
    goddessRockWin->on("openRanking", this, [this] { dispatch("openRanking"); });
    godRockRuleWin->on("openRuleIndex", this,
                       [this](Event& event) { dispatch("openRuleIndex", event.data); });
    // The data is the hour as a number, which the controller sends as `cur_time`.
    godRockRuleWin->on("clickRward", this, [this](Event& event) { dispatch("getAward", event.data); });
    godRockRuleWin->on(ControlsEvent::CLOSE, this, &GoddessRockView::closeWindows);
}

void GoddessRockView::openRules(Event& event) {
    godRockRankWin->removeFromParent();
    CustomPopUpManager::show(godRockRuleWin.get(), this);
    // The button for the rules on the page sends no record. Then no hour is selected here.
    if (const auto hour = event.data.as<NvShenAwardListVO>())
        godRockRuleWin->scrollTo(*hour);
}

void GoddessRockView::openRockRankWin() {
    godRockRuleWin->removeFromParent();
    // The ranking can be loaded again while its window is open. Then the window only gets new
    // data.
    if (!godRockRankWin->parent())
        CustomPopUpManager::show(godRockRankWin.get(), this);
}

void GoddessRockView::closeWindows() {
    godRockRankWin->removeFromParent();
    godRockRuleWin->removeFromParent();
}

}  // namespace game::goddessRock
