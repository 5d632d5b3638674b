// Asks how many of a stack. Raises "ConfirmOperate" {item, num}; whoever shows it takes it away.
#pragma once

#include "game/controls/windows/Popup.h"
#include "game/records/role/RoleItemData.h"
#include "kit/TextInput.h"

namespace game::role {

class RoleBaseConfirm : public Popup {
public:
    /// Another stack than last time begins at 1.
    void setData(Ref<RoleItemData> stack);

protected:
    explicit RoleBaseConfirm(const char* operateKey);
    void initialize() override;

private:
    int quantity() const;
    void setQuantity(int quantity);
    void onOperate();

    const char* const operateKey;
    const Ref<TextInput> field = make<TextInput>();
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
