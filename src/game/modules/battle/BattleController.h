// Sends the player's actions on the battle screen to the server, and starts and ends the battle.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/BattleView.h"
#include "game/records/battle/BattleCardData.h"

namespace game {
class CustomAlert;
}

namespace game::battle {

class BattleController : public ControllerOf<BattleModel, BattleView> {
public:
    /// Closes the battle screen at once, for instance when the connection is lost. This does not end the
    /// battle on the server.
    void close();

protected:
    void initialize() override;

private:
    void onReport(Event& event);
    void onReload();
    void onNothingToReload();
    void onReloadFailed();
    void onNextBattle(Event& event);
    void onStart();
    void onFinish(Event& event);
    void listenToPlayer();

    void onSelectCard(Event& event);
    void onAddRole(Event& event);
    void onDestroyArmy(Event& event);
    void onEndRound();
    void onManualOrAuto();
    void onDestroyMode();
    void onSpeed();
    void onSurrender();
    void closeQuestion();
    void onAutoEnd();

    Ref<BattleCardData> selectedCard;
    Weak<CustomAlert> question;
};

}  // namespace game::battle
