// A soldier whom the player has not hired yet, and what he costs.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/cards/CardTip.h"

namespace game::rankArena {

/// Raises "getSoldier" when the player hires him, and "close" when he uses the cross.
class ArenaCardTips : public CardTip {
public:
    /// A line of iconText().
    void setPrice(const std::string& price);

protected:
    void initialize() override;
    void onTapClose() override;

private:
    std::string shownPrice;
    Ref<AddImageLabel> price;
};

}  // namespace game::rankArena
