// A reward in a small square, whose count lies on a dark strip so that it can be read on any picture.
#pragma once

#include "game/controls/items/BaseAwardItemRenderer.h"

namespace game {

class RewardTile : public BaseAwardItemRenderer {
public:
    using BaseAwardItemRenderer::BaseAwardItemRenderer;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Quad> strip;
};

}  // namespace game
