// A reward in a small square. The number is written on a dark strip, so that it is readable on any picture.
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
