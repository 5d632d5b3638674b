// A pop-up in which the player chooses a number of equal items. Raises "ConfirmOperate" with {item, num}. The
// listener has to close the pop-up.
#pragma once

#include "game/controls/windows/Popup.h"
#include "game/records/role/RoleItemData.h"
#include "kit/TextInput.h"

namespace game::role {

class RoleBaseConfirm : public Popup {
public:
    /// Sets the items. If they are the same as last time, the last number is offered again, as far as the
    /// player still has so many. Otherwise the number starts from 1.
    void setData(Ref<RoleItemData> stack);

protected:
    explicit RoleBaseConfirm(const char* buttonKey);
    void initialize() override;

private:
    int quantity() const;
    void setQuantity(int quantity);
    void onOperate();

    const char* const buttonKey;
    const Ref<TextInput> quantityInput = make<TextInput>();
    Ref<RoleItemData> item;
};

class RoleSellItemConfirm : public RoleBaseConfirm {
public:
    RoleSellItemConfirm() : RoleBaseConfirm("role_sell") {}
};

class RoleUseItemConfirm : public RoleBaseConfirm {
public:
    RoleUseItemConfirm() : RoleBaseConfirm("role_use") {}
};

}  // namespace game::role
