/*
 * Places the backdrop, the period and the canvas, and hands the page's data on to the canvas,
 * which draws it.
 */
#include "game/modules/loveLetter/LoveLetterView.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::loveLetter {

void LoveLetterView::initialize() {
    addPaintedBackdrop("letter/wishing-bg", "loveLetter");
    addPeriod(290, 8, {}, '.');
    add(loveLetterCanvas, 280, 0);
}

void LoveLetterView::commitData() {
    loveLetterCanvas->setData(data());
}

}  // namespace game::loveLetter
