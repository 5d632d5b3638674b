// One reward of the campaign, with its amount in full.
#pragma once

#include "game/controls/items/BaseAwardItemRenderer.h"

namespace game::map {

class MapAwardItemRenderer : public BaseAwardItemRenderer {
public:
    using BaseAwardItemRenderer::BaseAwardItemRenderer;

protected:
    void commitData() override;
};

}  // namespace game::map
