// The cards of soldiers for the player's defence.
//
// RankArenaCardItemRenderer is a soldier who can be dragged to the board. The card is grey if the player has
// not hired the soldier, or if the soldier already stands on the board.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/cards/CardTiles.h"

namespace game::rankArena {

class RankArenaCardItemRenderer : public DragBaseCardItemRenderer {
public:
    RankArenaCardItemRenderer() : DragBaseCardItemRenderer("RankArenaCard") {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> disabledMask;
};

/// A soldier whom the player can hire or improve.
class RankArenaDefendCardItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 125, HEIGHT = 162;

protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<BaseCardItemRenderer> card;
    Ref<DisplayObject> notHiredSign, frame;
};

}  // namespace game::rankArena
