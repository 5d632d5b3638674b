// The tab with one pack for each VIP level. The server decides whether the player can buy a pack.
#pragma once

#include "game/base/Controller.h"
#include "game/base/Model.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::shop {

class VipPurBuyWin;

/// Raises "setVipLimitShop" with the packs.
class VipPurchaseModel : public Model {
public:
    void initialize() override;
};

/// Raises "buyBox" with the `id` of a pack.
class VipPurchaseView : public View {
public:
    VipPurchaseView();
    ~VipPurchaseView() override;

    void setData(const Value& packs);

protected:
    void initialize() override;

private:
    /// Opens the window that asks the player to confirm the purchase.
    void confirm(Event& event);

    Ref<List> list;
    const Ref<VipPurBuyWin> buyWin;
};

class VipPurchaseController : public ControllerOf<VipPurchaseModel, VipPurchaseView> {
protected:
    void initialize() override;
};

}  // namespace game::shop
