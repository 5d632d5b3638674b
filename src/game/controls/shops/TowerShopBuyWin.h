// The pop-up in which the player chooses how many pieces he buys, and sees the whole price. If the price is
// high, a second pop-up asks him to confirm it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/windows/Popup.h"

namespace game {

/// Asks whether the player really wants to pay a high price. Raises "ReadyBuy" if he does.
class TowerReadyBuy : public Popup {
public:
    TowerReadyBuy();

    /// `purchase` has the same fields as the data of "ConfirmOperate".
    virtual void setData(const Value& purchase) { update(this, data_, purchase, Flag::Data); }
    const Value& data() const { return data_; }
    void setCurrency(const std::string& name) { update(this, currency, name, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Value data_;
    std::string currency;
    Ref<Image> imgCurrency;
    Ref<CustomLabel> lblTotal;
};

/// Raises "ConfirmOperate" with item_id, shop_type, need_money and num when the player has confirmed the
/// purchase.
class TowerShopBuyWin : public Popup {
public:
    /// The highest number of pieces in one purchase.
    static constexpr int MAX_QUANTITY = 99;

    TowerShopBuyWin();

    const Value& data() const { return data_; }
    /// Sets the article, with the data of the event "confirmBuyItem" of ShopItemRenderer. The quantity begins
    /// at 1 again.
    virtual void setData(const Value& article) { update(this, data_, article, Flag::Data); }
    /// Sets the currency by one of its names, for example "medal". If there is no picture for it, the pop-up
    /// shows this name.
    void setCurrency(const std::string& name) { update(this, currency, name, Flag::Data); }
    /// Not used: nothing calls this function, and nothing reads `balance`.
    virtual void setPrice(const Value& price) { balance = price; }

protected:
    void initialize() override;
    void draw() override;
    virtual void commitData();
    virtual void setNumber(int number) { chooser->setQuantity(number); }
    virtual void onTapSubNum() { setNumber(chooser->quantity() - 1); }
    virtual void onTapAddNum() { setNumber(chooser->quantity() + 1); }
    virtual void onTapMaxNum() { setNumber(MAX_QUANTITY); }
    virtual void onTapOperate();
    void showTotal();

    /// How much of the currency the player has. Only set by setPrice(), and never read.
    Value balance;
    Ref<QuantityChooser> chooser;
    Ref<Image> imgCurrency;
    Ref<CustomLabel> lblTotal;
    Ref<TowerReadyBuy> confirmPopup;

private:
    Value purchaseData() const;
    void confirmPurchase();

    Value data_;
    std::string currency = "gold";
};

/// Returns the whole price of a purchase: `num` times `need_money`.
std::int64_t totalPrice(const Value& purchase);

}  // namespace game
