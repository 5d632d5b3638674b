// The pop-up for a soldier whom the player has not hired yet, with the price for hiring him.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/cards/CardTip.h"

namespace game::rankArena {

/// Raises "getSoldier" when the player hires the soldier. Closes after that.
class ArenaCardTips : public CardTip {
public:
    /// `price` is a text with markup for icons, see iconText().
    void setPrice(const std::string& price);

protected:
    void initialize() override;

private:
    std::string priceMarkup;
    Ref<AddImageLabel> lblPrice;
};

}  // namespace game::rankArena
