// Connects the window of the arena with its model. While the player is in the city, it tells him that he has
// lost a defence.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/FloatingButton.h"

namespace game::rankArena {

class RankArenaModel;
class RankArenaView;

class RankArenaController : public Controller {
protected:
    void initialize() override;
    void onDispose() override;

private:
    RankArenaModel& arena() const;
    RankArenaView& window() const;
    void listenToWindow();
    void listenToModel();

    void onOpen(Event& event);
    void loadLadder();
    void onLadder();
    void onFightAllowed(Event& event);
    void showReports();

    std::int64_t purchaseTotal = 0;
    /// A button above the city. It appears when the player has lost a defence and has not seen the report.
    const Ref<FloatingButton> newReports = make<FloatingButton>("invite-icon");
};

}  // namespace game::rankArena
