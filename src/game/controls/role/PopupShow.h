// Says what the general's six values are good for. A tap beside it closes it.
#pragma once

#include "game/controls/windows/Popup.h"

namespace game {

class PopupShow : public Popup {
public:
    PopupShow();

protected:
    void initialize() override;
    void createImgBottom() override {}
    void createImgBorder() override {}
};

}  // namespace game
