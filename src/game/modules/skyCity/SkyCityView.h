// The view of the sky city, which fills the screen. It shows either the list of areas, or the area in which
// the player is.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/skyCity/parts/SkyCityChallengeWin.h"
#include "game/modules/skyCity/parts/SkyCitySelectWin.h"

namespace game::skyCity {

/// The player's requests bubble up from the two windows. Their header files list these events.
class SkyCityView : public FullWindow {
public:
    SkyCityView() { hasButton = false; }

    const Ref<SkyCitySelectWin> skyCitySelectWin = make<SkyCitySelectWin>();
    const Ref<SkyCityChallengeWin> skyCityChallengeWin = make<SkyCityChallengeWin>();

protected:
    void initialize() override;
};

}  // namespace game::skyCity
