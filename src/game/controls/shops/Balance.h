// What the player has of a currency: its icon, and the number as the server last told it.
#pragma once

#include "game/base/View.h"
#include "game/controls/CustomLabel.h"

namespace game {

class Balance : public Control {
public:
    /// By its field in the player's record, such as "gold".
    explicit Balance(std::string field) : field(std::move(field)) {}

    /// Keeps the old number while a pack is being opened.
    void setHeld(bool held);

protected:
    void initialize() override;
    void draw() override;

private:
    const std::string field;
    bool isHeld = false;
    Ref<CustomLabel> number;
};

}  // namespace game
