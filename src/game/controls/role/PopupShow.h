// A pop-up that explains the six values of the general. A tap outside the pop-up closes it.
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
