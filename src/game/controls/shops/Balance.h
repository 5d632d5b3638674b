// Shows how much of a currency the player has: its icon, and the amount.
#pragma once

#include "game/base/View.h"
#include "game/controls/CustomLabel.h"

namespace game {

class Balance : public Control {
public:
    /// `field` is the name of the currency's field in UserData, for example "gold".
    explicit Balance(std::string field) : field(std::move(field)) {}

    /// While this is true, the old amount stays visible. A shop uses this while a card pack is being opened.
    void setFrozen(bool frozen);

protected:
    void initialize() override;
    void draw() override;

private:
    const std::string field;
    bool isFrozen = false;
    Ref<CustomLabel> lblAmount;
};

}  // namespace game
