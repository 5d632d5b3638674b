// The panel with what the player has for the next fight: his coins, his deck and his tickets. Its main button
// starts the fight.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game::tower {

class TowerModel;

/// Raises the bubbling events "buyTicketRequest", and "startFightRequest" with {floor_id}.
class TowerRoleInfoCanvas : public Control {
public:
    explicit TowerRoleInfoCanvas(TowerModel* tower);
    ~TowerRoleInfoCanvas() override;

    void fillAllRoleInfoData();

protected:
    void initialize() override;

private:
    Ref<CustomLabel> addRow(const char* captionKey, double x, double y);
    void showDeck();
    /// Starts the fight. If it costs a ticket, the player has to confirm it first. If he has no ticket, only
    /// shows a message.
    void onFight();
    void startFight();

    const Weak<TowerModel> towerModel;
    Ref<CustomLabel> lblCoins, lblDeck, lblPower, lblTickets, lblFreeFights;
    Ref<CustomButton> btnFight;
};

}  // namespace game::tower
