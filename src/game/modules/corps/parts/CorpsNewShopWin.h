// The guild's shop: special goods for all members together, and normal ones for each.
#pragma once

#include "game/modules/corps/parts/CorpsPage.h"
#include "kit/List.h"

namespace game::corps {

class CorpsNewShopWin : public CorpsPage {
public:
    using CorpsPage::CorpsPage;

protected:
    void initialize() override;

private:
    Ref<List> addGoods(std::string_view name, double x, std::string_view title, std::string_view explanation);
    void setData(const CorpsShopVO& shop);
    void onBought(const Value& purchase);

    Ref<List> special, normal;
    Ref<CustomLabel> purse;
};

}  // namespace game::corps
