// The ways to obtain a card or an item.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/Popup.h"

namespace game {

class WarnTipPopup : public Popup {
public:
    /// One line for each way.
    void setData(const std::vector<std::string>& ways);

protected:
    void initialize() override;

private:
    std::string lines;
    Ref<CustomLabel> content;
};

}  // namespace game
