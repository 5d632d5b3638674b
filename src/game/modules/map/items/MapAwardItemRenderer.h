// A reward of the campaign. Unless it is a card, its amount is written in full instead of a short form.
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
