// Connects the window of the arena with its model. After a lost defence, a button in front of the city leads
// to the reports.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/FloatingButton.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/RankArenaView.h"

namespace game::rankArena {

class RankArenaController : public ControllerOf<RankArenaModel, RankArenaView> {
protected:
    void initialize() override;

private:
    void listenToView();
    void listenToModel();

    void onOpen(Event& event);
    void loadLadder();
    void onLadderLoaded();
    void onFightAllowed(Event& event);
    void showReports();

    /// The total price of the purchase that the player has just confirmed, in honour.
    std::int64_t purchasePrice = 0;
    /// A button in front of the city. It appears when there are new reports, and one of the player's reports
    /// is about a lost defence.
    const Ref<FloatingButton> btnLostDefence = adopt(make<FloatingButton>("invite-icon"));
};

}  // namespace game::rankArena
