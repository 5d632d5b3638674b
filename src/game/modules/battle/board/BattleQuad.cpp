/*
 * Marks one board cell with an image that stays hidden until its owner shows it. startFade()
 * cancels a running pulse first, so one highlight never has two.
 */
#include "game/modules/battle/board/BattleQuad.h"

#include "engine/display/Motion.h"
#include "game/controls/fighters/OptionalTextures.h"

namespace game::battle {

BattleQuad::BattleQuad() : Image(optionalTexture("battle", "highlight")) {
    setVisible(false);
}

void BattleQuad::setCell(Cell cell) {
    cell_ = cell;
    setName(std::to_string(cell.row) + '-' + std::to_string(cell.column));
}

void BattleQuad::startFade(double playRate) {
    stopFade();
    setAlpha(1);
    // At playRate 2, each direction takes 0.25 instead of 0.5.
    pulse = fadeTo(this, 0.4, 0.5 / playRate)->setRepeat(0)->setReverse();
}

void BattleQuad::stopFade() {
    if (pulse)
        std::exchange(pulse, nullptr)->cancel();
}

}  // namespace game::battle
