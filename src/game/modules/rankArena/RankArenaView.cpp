/*
 * Switches between the choice, the ladder and the shop, and turns what happens on them into
 * requests for the controller. The pages raise events, listenToPages() catches them, and the view
 * then changes the page with showOnly() or dispatches a request. When the status of the encounters
 * arrives, onEncounterStatus() reads the static `open_type` to decide where the player lands. The
 * shop and the two pop-ups are built once, kept outside the window's children until they are
 * shown, and disposed by hand.
 */
#include "game/modules/rankArena/RankArenaView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/rankArena/parts/ArenaReportPopup.h"
#include "game/modules/rankArena/parts/ArenaSelectCanvas.h"
#include "game/modules/rankArena/parts/RankArenaCanvas.h"
#include "game/modules/rankArena/parts/RankArenaDefendViewPopup.h"
#include "game/modules/rankArena/parts/RankArenaShop.h"

namespace game::rankArena {

// The constructor and destructor are defined here because the header only forward-declares the
// classes of the parts, and here they are complete.
RankArenaView::RankArenaView() = default;
RankArenaView::~RankArenaView() = default;

void RankArenaView::initialize() {
    Atlases::loadForWindow(this, "arenaRank");
    // Added before everything else so that it lies behind the pages.
    ladderBackground = add(picture("arenaRank/summit", "arenaRank"), 11, 9);
    Window::initialize();
    cavsArenaSelect = add(make<ArenaSelectCanvas>());
    cavsRankArena = add(make<RankArenaCanvas>(*model()));
    cavsRanArenaShop = make<RankArenaShop>(*model());
    reportPopup = make<ArenaReportPopup>(*this, *model());
    defencePopup = make<RankArenaDefendViewPopup>(*this, *model());
    // The pages were added after the base class had set up the window, so without this step they
    // could cover the close button.
    bringToFront(closeButton());
    // No page matches null, so the window starts empty and stays so until onEncounterStatus()
    // picks a page.
    showOnly(nullptr);
    listenToPages();
}

void RankArenaView::listenToPages() {
    cavsArenaSelect->on("enterRankArena", this, [this] {
        enterLadder();
        dispatch("enterRankArena");
    });
    cavsArenaSelect->on("enterArena", this, [this] { enterEncounters(false); });
    cavsArenaSelect->on("arenaTimeOut", this, [this] { dispatch("openNormalArena"); });
    on("openReports", this, [this] { reportPopup->open(); });
    on("openDefence", this, [this] { defencePopup->open(); });
    on("openRankArenaShop", this, [this] { showOnly(cavsRanArenaShop.get()); });
    // Returns to the ladder and reads the honour from the model again, since shopping may have
    // changed it. The ladder itself is not requested.
    cavsRanArenaShop->on("closeShopWin", this, [this] {
        showOnly(cavsRankArena.get());
        cavsRankArena->showOwnRank();
    });
}

// The choice and the ladder stay in the window and are only hidden, while the shop is attached and
// detached. The background belongs to the ladder and follows its visibility.
void RankArenaView::showOnly(const DisplayObject* page) {
    cavsArenaSelect->setVisible(page == cavsArenaSelect.get());
    setAllVisible(page == cavsRankArena.get(), ladderBackground, cavsRankArena);
    if (page == cavsRanArenaShop.get())
        add(cavsRanArenaShop);
    else
        cavsRanArenaShop->removeFromParent();
}

void RankArenaView::onEncounterStatus(Event& event) {
    // The answer can arrive after the player has closed the window, and then it must not open
    // anything.
    if (!isOnStage())
        return;
    const auto gate = event.data.as<ActionResult>();
    // Covers both ways into the encounters, 2 and 3. For example, with `open_type` 3, `result` 0
    // and `level` 30 the player gets the choice, whose button then names level 30.
    const bool wantsEncounters = RankArenaModel::open_type >= RankArenaModel::ENCOUNTERS;
    // If the player's level is too low for the encounters, show the choice instead. It says which level he
    // needs.
    switch (wantsEncounters && ArenaSelectCanvas::isLevelTooLow(*gate) ? RankArenaModel::CHOICE
                                                                       : RankArenaModel::open_type) {
        case RankArenaModel::CHOICE:
            cavsArenaSelect->setAcData(gate);
            return showOnly(cavsArenaSelect.get());
        case RankArenaModel::LADDER:
            return enterLadder();
        case RankArenaModel::ENCOUNTERS:
            return enterEncounters(false);
        case RankArenaModel::ENCOUNTER_POINTS:
            return enterEncounters(true);
    }
}

void RankArenaView::enterLadder() {
    showOnly(cavsRankArena.get());
    dispatch("openRankArenaRequest");
}

// The window of the encounters replaces this one. Without other players (`isMultiuser` is 0), the player
// enters a room of his own at once.
void RankArenaView::enterEncounters(bool showsPoints) {
    ModuleManager::tell("arena", "Open", showsPoints);
    if (DataManager::isMultiuser == 0)
        ModuleManager::tell("arena", "createArenaRoomRequest",
                            {{"room_name", ""}, {"room_pass", ""}, {"mode", 0}, {"match", 1}});
}

void RankArenaView::showOwnRank() {
    // The controller may call this before the window was ever opened, when the canvas does not
    // exist yet. The same holds for the pop-up in onBlessings().
    if (isInitialized())
        cavsRankArena->showOwnRank();
}

void RankArenaView::onBlessings(Event& event) {
    if (isInitialized())
        defencePopup->setBuffData(event.data);
}

void RankArenaView::openReports(int tab) {
    reportPopup->open(tab);
}

void RankArenaView::onTriggeredClose() {
    // A countdown left running could raise "arenaTimeOut" on a closed window, and this view would
    // pass it on as "openNormalArena".
    cavsArenaSelect->stopTime();
    Window::onTriggeredClose();
}

void RankArenaView::onDispose() {
    // These three may be detached at this moment, so disposing the window's children would not
    // reach them. If initialize() never ran, the references are still null.
    if (isInitialized())
        for (Control* part :
             std::initializer_list<Control*>{cavsRanArenaShop.get(), reportPopup.get(), defencePopup.get()})
            part->dispose();
    Window::onDispose();
}

}  // namespace game::rankArena
