// The window shows the contents of the common box and of the luxury box side by side.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/boxConsume/BuyRewardPanel.h"
#include "kit/ListCollection.h"

namespace game::boxConsume {

/// Raises "getReward" with {ctype} when the player opens the box.
class BoxConsumeView : public Window {
public:
    /// Sets the box of the model. If it is none, the buttons do nothing.
    void setData(Value offer);

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void addBox(const std::string& kind, Ref<ListCollection> contents, double x, double width);
    void openBox(int kind);

    Value box;
    const Ref<ListCollection> commonItems = make<ListCollection>(), luxuryItems = make<ListCollection>();
    const Ref<BuyRewardPanel> topUpPopup = make<BuyRewardPanel>();
};

}  // namespace game::boxConsume
