// What the points buy, and the ways to where they are earned.
#pragma once

#include "game/controls/items/NamedItemCell.h"

namespace game::buyone {

/// Its "ChangeBuyone" bubbles.
class BuyCanvas : public kit::Control {
public:
    void setData(Value page);

protected:
    void initialize() override;

private:
    void onExchange();

    Value offer;
    Ref<CustomLabel> description, cost, points;
    Ref<NamedItemCell> item;
};

}  // namespace game::buyone
