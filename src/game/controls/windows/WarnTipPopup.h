// Lists the ways in which the player can get a card or an item.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/ScrollContainer.h"

namespace game {

class WarnTipPopup : public Popup {
public:
    /// Sets the list. Each entry is one way.
    void setData(const std::vector<std::string>& ways);

protected:
    void initialize() override;

private:
    std::string lines;
    /// The list can be scrolled, because there may be many ways.
    Ref<ScrollContainer> scrollArea;
    Ref<CustomLabel> content;
};

}  // namespace game
