// Joins the window of the ranked arena and its model, and tells the player in the city of a lost defence.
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
    /// Over the city, once a defence was lost.
    const Ref<FloatingButton> newReports = make<FloatingButton>("invite-icon");
};

}  // namespace game::rankArena
