// The window of both arenas: the choice between them, or the ladder, or the ladder's shop.
//
// Its pop-ups raise their wishes here, where the controller hears them.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/windows/Window.h"

namespace game::rankArena {

class ArenaReportPopup;
class ArenaSelectCanvas;
class RankArenaCanvas;
class RankArenaDefendViewPopup;
class RankArenaShop;

class RankArenaView : public Window {
public:
    /// A tab of the reports.
    static constexpr int DEFENCES = 1;

    RankArenaView();
    ~RankArenaView() override;

    /// The encounters are open, or closed: the event's data is the ActionResult that says so.
    void onGate(Event& event);
    /// The seconds that the defence's blessings last.
    void onBlessings(Event& event);
    void showStanding();
    void openReports(int tab);

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void listenToPages();
    void showOnly(const DisplayObject* page);
    void enterLadder();
    void enterEncounters(bool showsRanks);

    Ref<Image> summit;
    Ref<ArenaSelectCanvas> cavsArenaSelect;
    Ref<RankArenaCanvas> cavsRankArena;
    Ref<RankArenaShop> cavsRanArenaShop;
    Ref<ArenaReportPopup> reports;
    Ref<RankArenaDefendViewPopup> defence;
};

}  // namespace game::rankArena
