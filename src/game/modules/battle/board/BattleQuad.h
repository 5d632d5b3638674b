// A cell that lights up to take a card, or the shovel.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/base/Basics.h"

namespace game::battle {

struct Cell {
    int row = 0;
    int column = 0;

    auto operator<=>(const Cell&) const = default;
};

class BattleQuad : public Image {
public:
    BattleQuad();

    Cell cell() const { return marked; }
    /// It is named after its cell: "1-3".
    void setCell(Cell cell);
    /// Breathes until it is stopped.
    void startFade(double playRate);
    void stopFade();

private:
    Cell marked;
    Ref<Tween> pulse;
};

}  // namespace game::battle
