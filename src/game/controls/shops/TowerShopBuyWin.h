// How many of an article, and what that costs together. Large sums are asked about once more.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/QuantityChooser.h"
#include "game/controls/windows/Popup.h"

namespace game {

/// Asks whether a large sum is really to be spent. Raises "ReadyBuy".
class TowerReadyBuy : public Popup {
public:
    TowerReadyBuy();

    /// The purchase, with its `num`.
    virtual void setData(const Value& purchase) { update(this, shown, purchase, Flag::Data); }
    const Value& data() const { return shown; }
    void setCurrency(const std::string& name) { update(this, currency, name, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Value shown;
    std::string currency;
    Ref<Image> imgGold;
    Ref<CustomLabel> total;
};

/// Raises "ConfirmOperate" with item_id, shop_type, need_money and num.
class TowerShopBuyWin : public Popup {
public:
    /// Of one article at once.
    static constexpr int MOST = 99;

    TowerShopBuyWin();

    const Value& data() const { return shown; }
    /// What a row's "confirmBuyItem" told. Another article starts at one piece.
    virtual void setData(const Value& article) { update(this, shown, article, Flag::Data); }
    /// By any of its names, such as "medal"; in words when it has no picture.
    void setCurrency(const std::string& name) { update(this, currency, name, Flag::Data); }
    /// What the player has of the currency.
    virtual void setPrice(const Value& price) { owned = price; }

protected:
    void initialize() override;
    void draw() override;
    virtual void commitData();
    virtual void setNumber(int number) { chooser->setQuantity(number); }
    virtual void onTapSubNum() { setNumber(chooser->quantity() - 1); }
    virtual void onTapAddNum() { setNumber(chooser->quantity() + 1); }
    virtual void onTapMaxNum() { setNumber(MOST); }
    virtual void onTapOperate();
    void showTotal();

    /// For shops that look at it.
    Value owned;
    Ref<QuantityChooser> chooser;
    Ref<Image> imgGold;
    Ref<CustomLabel> total;
    Ref<TowerReadyBuy> readyBuy;

private:
    Value purchase() const;
    void confirm();

    Value shown;
    std::string currency = "gold";
};

/// What a purchase costs, by its `num` and `need_money`.
std::int64_t totalOf(const Value& purchase);

}  // namespace game
