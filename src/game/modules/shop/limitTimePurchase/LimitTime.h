// The tab with the limited-time sale. All players together can buy only a limited number of each article, and
// each player buys one piece at a time.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/shops/ArticleShop.h"

namespace game::shop {

/// Raises "setTime" with the remaining seconds of the sale, or "hideChilders" when there is no sale.
class LimitTimeModel : public ArticleShopModel {
public:
    void initialize() override;

private:
    void onSaleLoaded(const Reply& reply);
    void onBuy();
};

class LimitTimeView : public ArticleShopView {
public:
    LimitTimeView() : ArticleShopView("gold") {}

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override;

private:
    void showSaleState(bool isOn);
    void updateTime(Event& event);

    const Ref<Countdown> saleCountdown = make<Countdown>();
    Ref<Panel> timePanel;
    Ref<DisplayObject> noSaleNotice;
};

class LimitTimeController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::shop
