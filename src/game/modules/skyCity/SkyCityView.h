// The sky city fills the screen: either its stages are shown, or the one that the player is in.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/skyCity/parts/SkyCityChallengeWin.h"
#include "game/modules/skyCity/parts/SkyCitySelectWin.h"

namespace game::skyCity {

/// What the player wants bubbles up from the two windows; their headers tell it.
class SkyCityView : public FullWindow {
public:
    SkyCityView() { hasButton = false; }

    const Ref<SkyCitySelectWin> skyCitySelectWin = make<SkyCitySelectWin>();
    const Ref<SkyCityChallengeWin> skyCityChallengeWin = make<SkyCityChallengeWin>();

protected:
    void initialize() override;
};

}  // namespace game::skyCity
