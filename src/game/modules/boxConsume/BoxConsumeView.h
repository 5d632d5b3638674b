// The window in which the player opens the box that he has received for spending gold. It shows side by side
// what the common box and the luxury box contain.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/boxConsume/BuyRewardPanel.h"
#include "kit/ListCollection.h"

namespace game::boxConsume {

/// Raises "getReward" with {ctype} when the player opens the box. `ctype` is a SmithyCmd::BoxKind.
class BoxConsumeView : public Window {
public:
    /// Shows the contents of the box. `newBox` is the server's record, or none if there is no box. Then the
    /// buttons do nothing.
    void setData(Value newBox);

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void addBox(const std::string& pictureName, Ref<ListCollection> contents, double x, double width);
    void openBox(int kind);

    Value box;
    const Ref<ListCollection> commonItems = make<ListCollection>(), luxuryItems = make<ListCollection>();
    const Ref<BuyRewardPanel> topUpPopup = adopt(make<BuyRewardPanel>());
};

}  // namespace game::boxConsume
