// What the player brings: his coins, his deck, his tickets, and the button that starts the fight.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game::tower {

class TowerModel;

/// Bubbles "buyTicketRequest", and "startFightRequest" with {floor_id}.
class TowerRoleInfoCanvas : public Control {
public:
    explicit TowerRoleInfoCanvas(TowerModel* tower);
    ~TowerRoleInfoCanvas() override;

    void fillAllRoleInfoData();

protected:
    void initialize() override;

private:
    Ref<CustomLabel> addRow(const char* caption, double x, double y);
    void showDeck();
    /// Asks first when the fight takes a ticket.
    void onFight();
    void startFight();

    const Weak<TowerModel> tower;
    Ref<CustomLabel> coins, deck, power, tickets, freeFights;
    Ref<CustomButton> fight;
};

}  // namespace game::tower
