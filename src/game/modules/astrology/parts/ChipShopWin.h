// The shop in which chips pay, with its rows and its question for the quantity.
#pragma once

#include "game/controls/shops/ShopItemRenderer.h"
#include "game/controls/shops/TowerShopWin.h"

namespace game::astrology {

class AstrologyModel;
class ChipCounter;

/// Bubbles "confirmBuyItem" with cid, shop_type, need_money and type.
class AstrologyShopItemRenderer : public ShopItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void confirmBuyItemHandler(Event& event) override;

private:
    Ref<Image> chip;
    Ref<CustomLabel> price;
};

/// Raises "ConfirmOperate" with cid and num, however large the sum.
class AstrologyShopBuyWin : public TowerShopBuyWin {
protected:
    void commitData() override;
    void onTapOperate() override;
};

/// Bubbles "buyStoreSkillRequest" with cid and num.
class ChipShopWin : public TowerShopWin {
public:
    explicit ChipShopWin(AstrologyModel* model);
    ~ChipShopWin() override;

    /// Shows the model's rows and counts.
    void onfinashCreateList();

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override;
    void onBuyBtnClickHandle(Event& event) override;

private:
    const Weak<AstrologyModel> divination;
    std::vector<Ref<ChipCounter>> chips;
};

}  // namespace game::astrology
