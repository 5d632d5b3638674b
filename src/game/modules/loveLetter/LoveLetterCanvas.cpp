/*
 * Lays out the possible rewards, the price of a letter, the letter count and two buttons, and
 * fills them from a single data value. A new value marks the data as changed, and draw() then
 * updates all the controls together. A tap only raises an event with a number of letters, so the
 * count on the screen changes when new data arrives, not with the tap.
 */
#include "game/modules/loveLetter/LoveLetterCanvas.h"

#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/items/Rewards.h"

namespace game::loveLetter {

void LoveLetterCanvas::initialize() {
    setSize(670, 460);
    add(label(22, Ink::ACCENT, text("onlineAct_content")), 10, 38);
    add(paragraph({.size = 20, .colour = Ink::PLAIN}, text("loveLetter_desc")), 120, 39, 530);

    add(panel(Panel::PANEL_EIGHTTEEN), 10, 102, 645, 165);
    rewards = add(rewardRow(cells<BaseAwardItemRenderer>(104, 160), 5), 42, 106, 580, 160);
    rewards->setName("rewards");

    add(panel(Panel::PANEL_EIGHTTEEN), 10, 275, 310, 178);
    priceLabel = add(iconText({.size = 20, .align = Align::Centre}), 10, 286, 310);
    add(picture("letter/letter", "loveLetter"), 75, 312);

    add(picture("copy/light-line", "modulesUI"), 300, 275, 355, 5)->setTouchable(false);
    letterCountLabel = add(paragraph({.size = 22, .align = Align::Centre}), 330, 315, 325);
    btnOpenOne = addOpenButton(1, 330);
    btnOpenFive = addOpenButton(5, 496);
}

// The number of letters is captured for the tap handler, and also goes into the caption and the
// name, such as "open5". The button starts disabled, because the player's letters are unknown
// until draw() has data.
Ref<CustomButton> LoveLetterCanvas::addOpenButton(int letters, double x) {
    auto btnOpen = add(button("red80", text("loveLetter_zhankai", letters)), x, 382, 156, 62)
                       ->onTap(this, [this, letters] { bubble("giveLoveLetterGirlRequest", letters); });
    btnOpen->setName("open" + std::to_string(letters));
    btnOpen->setEnabled(false);
    return btnOpen;
}

void LoveLetterCanvas::draw() {
    // The contents depend on the data alone, so a redraw for another reason doesn't rebuild the
    // reward list.
    if (!isInvalid(Flag::Data))
        return;
    const int letters = letterData["letter"].toInt();
    rewards->setDataProvider(make<ListCollection>(rewardsOf(letterData["award"])));
    priceLabel->setText(text("loveLetter_chongzhi", coloured(Ink::ACCENT, letterData["gold"].toText())));
    letterCountLabel->setText(
        text("loveLetter_hasLetter", coloured(Ink::GOOD, letterData["letter"].toText())));
    // With 3 letters, the player can open one but not five.
    btnOpenOne->setEnabled(letters >= 1);
    btnOpenFive->setEnabled(letters >= 5);
}

}  // namespace game::loveLetter
