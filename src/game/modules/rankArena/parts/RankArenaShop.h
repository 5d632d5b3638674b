// What honour points buy.
#pragma once

#include "game/controls/shops/ArticleShop.h"

namespace game::rankArena {

class RankArenaModel;

class RankArenaShopItemRenderer : public PricedItemRenderer {
public:
    RankArenaShopItemRenderer() : PricedItemRenderer("sum_score") {}
};

/// Raises "buyShopItem", and "closeShopWin" when it has gone.
class RankArenaShop : public TowerShopWin {
public:
    explicit RankArenaShop(RankArenaModel& arena) : arena(arena) {}

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override { return cells<RankArenaShopItemRenderer>(); }
    void layout() override;

private:
    void showRenewal();
    void showHonour();

    RankArenaModel& arena;
    Ref<Image> honour;
};

}  // namespace game::rankArena
