// The sale against the clock: few pieces for all players, one at a time for each.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/shops/ArticleShop.h"

namespace game::shop {

/// Raises "setTime" with the seconds that the sale still lasts, or "hideChilders" when there is none.
class LimitTimeModel : public ArticleShopModel {
public:
    void initialize() override;

private:
    void onSale(const Reply& reply);
    void onBuy(const Reply& reply);
};

class LimitTimeView : public ArticleShopView {
public:
    LimitTimeView() : ArticleShopView("gold") {}

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override;

private:
    void setSaleOn(bool isOn);
    void updateTime(Event& event);

    const Ref<Countdown> remaining = make<Countdown>();
    Ref<Panel> clock;
    Ref<DisplayObject> comingSoon;
};

class LimitTimeController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::shop
