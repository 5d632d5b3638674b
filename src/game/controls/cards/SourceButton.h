// A button with a question mark. It shows where the player can get a card or an item.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/windows/WarnTipPopup.h"

namespace game {

class SourceButton : public CustomButton {
public:
    SourceButton();

    void setSources(std::vector<std::string> sources) { this->sources = std::move(sources); }

private:
    void showSources();

    std::vector<std::string> sources;
    Ref<WarnTipPopup> popup;
};

}  // namespace game
