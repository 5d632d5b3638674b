#include "game/modules/battle/hand/BattleBuffTipItemRenderer.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::battle {

namespace {

constexpr double WIDTH = 250;
/// A buff with at least this number of rounds is a halo: it lasts as long as the unit that gives it.
constexpr int MIN_HALO_ROUNDS = 99;

}  // namespace

BattleBuffTipItemRenderer::BattleBuffTipItemRenderer() {
    icon = add(make<BattleBuffItemRenderer>(), 3, 3, 24, 24);
    title = add(label({.size = 20, .colour = Ink::ACCENT, .bold = true}), 30, 0);
    description = add(paragraph({.size = 20, .colour = Ink::PLAIN, .bold = true}), 0, 30, WIDTH);
}

void BattleBuffTipItemRenderer::setData(const BuffData& buff) {
    icon->setData(buff.clone());
    title->setText(buff.name + "  " +
                   (buff.lessRound < MIN_HALO_ROUNDS ? text("battle-shengyu", buff.lessRound)
                                                     : text("battle-guanghuan")));
    description->setText(buff.desc);
    description->validate();
    setSize(WIDTH, description->y() + description->height());
}

}  // namespace game::battle
