// Shows VIP packs: the row of a pack in the list, and the window that asks the player to confirm the
// purchase.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/items/RoleItemItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/records/shop/VipLimitShopVO.h"

namespace game::shop {

/// The item that a pack contains. A tap shows its details.
class VipItemCell : public RoleItemItemRenderer {
public:
    VipItemCell();
    void showItem(int id);

private:
    void onSelected();

    int itemID = 0;
};

/// Raises "buyBoxs" with its pack when the player taps the button; the event bubbles.
class VipPurchaseListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> addPrice(std::string_view caption, double x);

    Ref<Container> level;
    Ref<VipItemCell> item;
    Ref<CustomLabel> title, listPrice, price;
    Ref<CustomButton> btnBuy;
};

/// Raises "buyBox" with the `id` of the pack when the player confirms the purchase. Raises "Close" when the
/// window closes, also after a purchase.
class VipPurBuyWin : public Window {
public:
    void setData(Ref<VipLimitShopVO> newPack) { update(this, pack, std::move(newPack), Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    void onConfirm();

    Ref<VipLimitShopVO> pack;
    Ref<Image> level;
    Ref<VipItemCell> item;
    Ref<CustomLabel> description;
    Ref<AddImageLabel> question;
};

}  // namespace game::shop
