// The tab with the chip shop: its articles, and the pop-up in which the player chooses how many pieces he
// buys.
#pragma once

#include "game/controls/shops/ShopItemRenderer.h"
#include "game/controls/shops/TowerShopWin.h"

namespace game::astrology {

class AstrologyModel;
class ChipCounter;

/// One article of the shop. Bubbles "confirmBuyItem" with cid, shop_type, need_money and type when the player
/// taps its button.
class AstrologyShopItemRenderer : public ShopItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void confirmBuyItemHandler(Event& event) override;

private:
    Ref<Image> chipIcon;
    Ref<CustomLabel> priceLabel;
};

/// The pop-up in which the player chooses the quantity. Raises "ConfirmOperate" with cid and num. Unlike in
/// the base class, the player does not have to confirm a high price.
class AstrologyShopBuyWin : public TowerShopBuyWin {
protected:
    void commitData() override;
    void onTapOperate() override;
};

/// The whole tab. Bubbles "buyStoreSkillRequest" with cid and num.
class ChipShopWin : public TowerShopWin {
public:
    explicit ChipShopWin(AstrologyModel* model);
    ~ChipShopWin() override;

    /// Shows the articles and the numbers of chips that the model has loaded.
    void onfinashCreateList();

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override;
    void onBuyBtnClickHandle(Event& event) override;

private:
    const Weak<AstrologyModel> astrologyModel;
    std::vector<Ref<ChipCounter>> chipCounters;
};

}  // namespace game::astrology
