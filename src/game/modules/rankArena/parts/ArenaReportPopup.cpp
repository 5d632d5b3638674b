/*
 * Loads and lists the reports for the selected tab. Opening the pop-up, changing the tab or
 * finishing a fight leads to requestReports(), which empties the list and raises the request on
 * the arena's window. When the model announces the result, showReports() takes the collection that
 * fits the tab. Taps in the rows travel the same way, through the list to the window.
 */
#include "game/modules/rankArena/parts/ArenaReportPopup.h"

#include "engine/core/Event.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/itemRenderer/RankArenaReportItemRenderer.h"

namespace game::rankArena {

void ArenaReportPopup::open(int newTab) {
    CustomPopUpManager::show(this);
    if (newTab >= 0)
        setTabIndex(newTab);
}

void ArenaReportPopup::initialize() {
    TabWindow::initialize();
    add(panel(Panel::PANEL_EIGHTTEEN), 30, 100, 900, 32);
    // Both sets of headers are built once in the same place, and requestReports() shows the one
    // for the current tab. Tab 1 holds the defences.
    for (const int tabIndex : {0, 1}) {
        headers[tabIndex] = add(make<Container>());
        addHeaders(headers[tabIndex].get(), reportTable(tabIndex == 1), 30, 103);
    }
    list = add(make<List>(cells<RankArenaReportItemRenderer>(), Column{.gap = 3}), 30, 136, 905, 440);
    list->setSelectable(false);
    list->on("challengeClick", this,
             [this](Event& event) { arenaView.dispatch("goChallengeClick", event.data); });
    list->on("report", this, [this](Event& event) { arenaView.dispatch("readReportRequest", event.data); });
    lblFooter = add(label({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}), 30, 588, 900);
    setTabBarDataProvider({text("rankArena_attacks"), text("rankArena_defences")});
    arena.on("bAttlefieidSeeResult", this, &ArenaReportPopup::showReports);
    // Fires on each opening, not just the first, so reopening the pop-up also loads fresh reports.
    on("addedToStage", this, &ArenaReportPopup::requestReports);
    // An attack for revenge adds a new report.
    arena.fight->on("BattleFinish", this, [this] {
        // A fight can also end while the pop-up is closed. Nothing is lost then, because the next
        // opening requests the reports anyway.
        if (isOnStage())
            requestReports();
    });
}

void ArenaReportPopup::onTabBarChange() {
    tab = tabBar()->selectedIndex();
    // Off the stage only the tab is remembered. The request follows when the pop-up is added to
    // the stage.
    if (isOnStage())
        requestReports();
}

// Clears the list and requests the reports again, so that the player never sees old ones or those of the
// other tab.
void ArenaReportPopup::requestReports() {
    list->setDataProvider(nullptr);
    list->setEmptyText(text(tab == 0 ? "rankArena_noAttacks" : "rankArena_noDefences"));
    for (const int tabIndex : {0, 1})
        headers[tabIndex]->setVisible(tabIndex == tab);
    lblFooter->setText(text(tab == 0 ? "rankArena_attackLog" : "rankArena_defenceLog") + " " +
                       text("rankArena_logSize"));
    // The request does not name a tab. The choice is made in showReports(), by the tab that is
    // selected when the answer arrives.
    arenaView.dispatch("battlefieidSeeRequest");
}

void ArenaReportPopup::showReports() {
    // An answer that arrives after closing is ignored.
    if (isOnStage())
        list->setDataProvider(tab == 0 ? arena.akAllCollection : arena.defAllCollection);
}

void ArenaReportPopup::onTriggeredClose() {
    // Only detaches the pop-up, because the window keeps it and opens the same object again. The
    // ladder is then requested anew, since fights started from here may have changed the ranks.
    removeFromParent();
    arenaView.dispatch("openRankArenaRequest");
}

}  // namespace game::rankArena
