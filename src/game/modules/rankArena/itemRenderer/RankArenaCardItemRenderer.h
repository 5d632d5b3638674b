// A soldier for the board; he is grey when he is not hired, or stands there already.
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
    Ref<Image> cover;
};

/// A soldier to hire or to improve, 125 by 162.
class RankArenaDefendCardItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 125, HEIGHT = 162;

protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<BaseCardItemRenderer> card;
    Ref<DisplayObject> notHired, frame;
};

}  // namespace game::rankArena
