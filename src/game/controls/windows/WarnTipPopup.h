// The ways to obtain a card or an item.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/ScrollContainer.h"

namespace game {

class WarnTipPopup : public Popup {
public:
    /// One line for each way.
    void setData(const std::vector<std::string>& ways);

protected:
    void initialize() override;

private:
    std::string lines;
    /// Some things can be had in many ways.
    Ref<ScrollContainer> page;
    Ref<CustomLabel> content;
};

}  // namespace game
