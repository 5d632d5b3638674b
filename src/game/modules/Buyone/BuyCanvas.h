// Shows the item that the player can get for his points, and a button for the exchange. Two more buttons lead
// to the shop and to the guild, where he can spend gold to earn points.
#pragma once

#include "game/controls/items/NamedItemCell.h"

namespace game::buyone {

/// Raises "ChangeBuyone" when a player with enough points taps the exchange button. The event bubbles.
class BuyCanvas : public kit::Control {
public:
    void setData(Value page);

protected:
    void initialize() override;

private:
    void onExchange();

    Value pageData;
    Ref<CustomLabel> description, costLabel, pointsLabel;
    Ref<NamedItemCell> item;
};

}  // namespace game::buyone
