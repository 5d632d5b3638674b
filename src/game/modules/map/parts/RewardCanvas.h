// A window with the cards that the player can win in the first chapters of the campaign, chapter by chapter.
#pragma once

#include "game/controls/windows/Window.h"

namespace game::map {

class RewardCanvas : public Window {
protected:
    void initialize() override;
};

}  // namespace game::map
