// What the player is asked in a stage of the sky city.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/windows/Popup.h"

namespace game::skyCity {

/// Offers a revival. Raises "buyTicket", and stays until that is done.
class BuySkyTicketWin : public Popup {
public:
    BuySkyTicketWin() { setIsHasCloseButton(false); }
    void setData(int price) { update(this, shown, price, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    int shown = 0;
    Ref<AddImageLabel> price;
};

/// Whether all levels are to be won at once. Raises "raidsRequest".
class RaidsPopup : public Popup {
public:
    RaidsPopup() { setIsHasCloseButton(false); }
    void setGold(int price) { update(this, shown, price, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    int shown = 0;
    Ref<AddImageLabel> question;
};

}  // namespace game::skyCity
