// What the common and the luxury box hold, side by side.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/boxConsume/BuyRewardPanel.h"
#include "kit/ListCollection.h"

namespace game::boxConsume {

/// Raises "getReward" with {ctype}.
class BoxConsumeView : public Window {
public:
    /// The model's box. Without one the buttons do nothing.
    void setData(Value offer);

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void addBox(const std::string& kind, Ref<ListCollection> contents, double x, double width);
    void open(int kind);

    Value box;
    const Ref<ListCollection> common = make<ListCollection>(), luxury = make<ListCollection>();
    const Ref<BuyRewardPanel> prompt = make<BuyRewardPanel>();
};

}  // namespace game::boxConsume
