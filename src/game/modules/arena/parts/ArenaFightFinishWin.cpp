#include "game/modules/arena/parts/ArenaFightFinishWin.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::arena {

namespace {

std::string linesOf(const std::vector<Ref<SportUserVO>>& users) {
    std::string lines;
    for (const auto& user : users)
        lines += user->userName + "    " + std::to_string(user->point) + "\n";
    return lines;
}

}  // namespace

void ArenaFightFinishWin::initialize() {
    Popup::initialize();
    setSize(620, 360);
    const auto centred = [this](int size, Colour colour, double x, double y, double width) {
        return add(label({.size = double(size), .colour = colour, .bold = true, .align = Align::Centre}), x,
                   y, width);
    };
    lblVictory = centred(44, Ink::ACCENT, 40, 40, 240);
    lblType = centred(20, Ink::PLAIN, 320, 38, 240);
    lblPoints = centred(36, Ink::PLAIN, 320, 66, 240);
    add(panel(Panel::PANEL_EIGHTTEEN), 34, 126, 552, 200);
    centred(20, Ink::ACCENT, 50, 142, 250)->setText(text("arena_jifangfenshu"));
    centred(20, Ink::ACCENT, 320, 142, 250)->setText(text("arena_duishoufenshu"));
    lblOwn = add(paragraph({.size = 18, .align = Align::Centre, .leading = 6}), 50, 184, 250);
    lblOthers = add(paragraph({.size = 18, .align = Align::Centre, .leading = 6}), 320, 184, 250);
    for (const auto& list : {lblOwn, lblOthers})
        list->setMarkup(false);
}

void ArenaFightFinishWin::setData(const RSSportVO& fight) {
    validate();
    lblVictory->setText(text(fight.isWin ? "arena_shengli" : "arena_shibai"));
    if (fight.battleType >= 1 && fight.battleType <= 3) {
        const std::string side = std::to_string(fight.battleType);
        lblType->setText(side + "V" + side);
    }
    lblPoints->setText(text("jifen") + ":" + std::to_string(fight.getPoint));
    lblOwn->setText(linesOf(fight.my_users));
    lblOthers->setText(linesOf(fight.your_users));
}

}  // namespace game::arena
