// The pop-ups in which the player confirms that he wants to buy a revival or to sweep an area.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/windows/Popup.h"

namespace game::skyCity {

/// Asks whether the player wants to buy a revival. Raises "buyTicket" when he agrees. The pop-up then stays
/// open until its owner closes it after the purchase.
class BuySkyTicketWin : public Popup {
public:
    BuySkyTicketWin() { setIsHasCloseButton(false); }
    void setData(int price) { update(this, priceInGold, price, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    int priceInGold = 0;
    Ref<AddImageLabel> lblPrice;
};

/// Asks whether the player wants to sweep the area. Raises "raidsRequest" when he agrees, and closes.
class RaidsPopup : public Popup {
public:
    RaidsPopup() { setIsHasCloseButton(false); }
    void setGold(int price) { update(this, priceInGold, price, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    int priceInGold = 0;
    Ref<AddImageLabel> lblQuestion;
};

}  // namespace game::skyCity
