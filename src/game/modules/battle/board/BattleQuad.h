// The highlight of a cell to which the player can drag a card, or from which he can remove a unit.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/utils/Basics.h"

namespace game::battle {

/// A cell of the board. Both numbers begin at 0.
struct Cell {
    int row = 0;
    int column = 0;

    auto operator<=>(const Cell&) const = default;
};

class BattleQuad : public Image {
public:
    BattleQuad();

    Cell cell() const { return cell_; }
    /// Sets the cell, and names the highlight after it, such as "1-3" for row 1 and column 3.
    void setCell(Cell cell);
    /// Fades out and in again until stopFade() is called.
    void startFade(double playRate);
    void stopFade();

private:
    Cell cell_;
    Ref<Tween> pulse;
};

}  // namespace game::battle
