// The page of the guild's shop. The stock of special goods is shared by all members; normal goods have a
// limit for each member.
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

    Ref<List> specialGoods, normalGoods;
    Ref<CustomLabel> contribution;
};

}  // namespace game::corps
