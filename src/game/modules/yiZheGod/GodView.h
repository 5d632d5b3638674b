// The pack with its two prices, and whether the player may have it today.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game::yiZheGod {

/// "RequestGod" bubbles up from it.
class GodView : public Control {
public:
    void getListData(const Value& reply);

protected:
    void initialize() override;

private:
    void createPack();
    void showState(const Value& offer);

    Ref<CustomLabel> oldPrice;
    Ref<CustomLabel> newPrice;
    Ref<CustomButton> buy;
    Ref<CustomLabel> description;
    Ref<CustomLabel> bought;
    Ref<CustomLabel> toppedUp;
};

}  // namespace game::yiZheGod
