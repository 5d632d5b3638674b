// The window of the arena. It shows one of three pages: the choice between the ladder and the encounters, the
// ladder, or the honour shop.
//
// Its pop-ups raise the player's requests on this view, so that the controller receives them.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/windows/Window.h"
#include "game/modules/rankArena/RankArenaModel.h"

namespace game::rankArena {

class ArenaReportPopup;
class ArenaSelectCanvas;
class RankArenaCanvas;
class RankArenaDefendViewPopup;
class RankArenaShop;

class RankArenaView : public ViewOf<RankArenaModel, Window> {
public:
    /// The tab of the reports that shows the player's defences.
    static constexpr int DEFENCES_TAB = 1;

    RankArenaView();
    ~RankArenaView() override;

    /// Shows the page for `open_type`, or opens the window of the encounters. If the player's level is too
    /// low for the encounters, shows the choice instead. The data is an ActionResult that says whether the
    /// encounters are open.
    void onEncounterStatus(Event& event);
    /// Shows how long the blessings of the defence still last. The data is {attack_last_time,
    /// life_last_time}, in seconds.
    void onBlessings(Event& event);
    void showOwnRank();
    void openReports(int tab);

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void listenToPages();
    void showOnly(const DisplayObject* page);
    void enterLadder();
    void enterEncounters(bool showsPoints);

    Ref<Image> ladderBackground;
    Ref<ArenaSelectCanvas> cavsArenaSelect;
    Ref<RankArenaCanvas> cavsRankArena;
    Ref<RankArenaShop> cavsRanArenaShop;
    Ref<ArenaReportPopup> reportPopup;
    Ref<RankArenaDefendViewPopup> defencePopup;
};

}  // namespace game::rankArena
