// The shop in which the player pays with honour.
#pragma once

#include "game/controls/shops/ArticleShop.h"

namespace game::rankArena {

class RankArenaModel;

class RankArenaShopItemRenderer : public PricedItemRenderer {
public:
    RankArenaShopItemRenderer() : PricedItemRenderer("sum_score") {}
};

/// For a purchase, raises "getShopItemPrice" with the total price, and then "buyShopItem". Raises
/// "closeShopWin" when the shop has closed.
class RankArenaShop : public TowerShopWin {
public:
    explicit RankArenaShop(RankArenaModel& arena) : arena(arena) {}

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override { return cells<RankArenaShopItemRenderer>(); }
    void layout() override;

private:
    void showRenewalTime();
    void showHonour();

    RankArenaModel& arena;
    Ref<Image> honourIcon;
};

}  // namespace game::rankArena
