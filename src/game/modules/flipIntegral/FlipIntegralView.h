// The page shows the rules, the player's points, and the articles that he can get for them.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/flipIntegral/FlipIntegralModel.h"
#include "kit/List.h"

namespace game::flipIntegral {

class FlipIntegralView : public ViewOf<FlipIntegralModel, ActivityPage> {
protected:
    void initialize() override;
    void commitData() override;

private:
    const Ref<ListCollection> articles = make<ListCollection>();
    Ref<CustomLabel> rulesLabel;
    Ref<CustomLabel> pointsLabel;
};

}  // namespace game::flipIntegral
