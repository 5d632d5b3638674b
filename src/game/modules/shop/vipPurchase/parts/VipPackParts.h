// A VIP pack as a row, and in the window that asks once more.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/items/RoleItemItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/records/shop/VipLimitShopVO.h"

namespace game::shop {

/// What a pack holds; a tap shows the item's tip.
class VipItemCell : public RoleItemItemRenderer {
public:
    VipItemCell();
    void showItem(int id);

private:
    void onSelected();

    int itemID = 0;
};

/// Raises "buyBoxs" with its pack; it bubbles.
class VipPurchaseListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> addPrice(std::string_view caption, double x);

    Ref<Container> level;
    Ref<VipItemCell> item;
    Ref<CustomLabel> title, listPrice, price;
    Ref<CustomButton> buy;
};

/// Raises "buyBox" with the pack's `id`, and "Close".
class VipPurBuyWin : public Window {
public:
    void setData(Ref<VipLimitShopVO> shown) { update(this, pack, std::move(shown), Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    void onConfirm();

    Ref<VipLimitShopVO> pack;
    Ref<Image> level;
    Ref<VipItemCell> item;
    Ref<CustomLabel> description;
    Ref<AddImageLabel> offer;
};

}  // namespace game::shop
