// A button with an exclamation mark. It shows where the player can get a card or an item.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/windows/WarnTipPopup.h"

namespace game {

class SourceButton : public CustomButton {
public:
    SourceButton();

    void setWays(std::vector<std::string> ways) { this->ways = std::move(ways); }

private:
    void showWays();

    std::vector<std::string> ways;
    Ref<WarnTipPopup> popup;
};

}  // namespace game
