/*
 * Shows the state of the lottery in a bar with the tier, two counts of cards and a start button.
 * setData() only stores the record and marks the data as changed; draw() later rewrites the texts
 * from it. A tap raises an event and changes nothing here, so the button follows the next record.
 */
#include "game/modules/luckyDraw/LuckyDrawInfoCanvas.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::luckyDraw {

void LuckyDrawInfoCanvas::initialize() {
    setSize(820, 115);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 820, 115);
    stateLabel = add(paragraph({.size = 24, .colour = Ink::PLAIN, .bold = true}), 26, 12, 350);
    add(label(18, Ink::PLAIN, text("drawDesc")), 26, 48);
    freeCardsLabel = add(paragraph({.size = 22, .colour = Ink::PLAIN}), 402, 24, 230);
    paidCardsLabel = add(paragraph({.size = 22, .colour = Ink::PLAIN}), 402, 60, 230);
    btnStart = add(button("blue80", text("startDraw")), 634, 18, 172, 78)->onTap(this, [this] {
        dispatch("startLuckyDraw");
    });
    btnStart->setName("startDraw");
}

void LuckyDrawInfoCanvas::setData(Ref<LotteryCardListVO> newCards) {
    cards = std::move(newCards);
    invalidate(Flag::Data);
}

void LuckyDrawInfoCanvas::draw() {
    // A redraw can come before the first record. Without one, the controls stay as they are.
    if (!isInvalid(Flag::Data) || !cards)
        return;
    // Types 1 and 2 have tiers of their own, and every other value counts as the high tier.
    const char* tierKey = cards->lottery_type == 1   ? "lowDraw"
                          : cards->lottery_type == 2 ? "midDraw"
                                                     : "highDraw";
    const auto countText = [](const char* key, int cardsLeft) {
        return text(key) + "：" + coloured(cardsLeft > 0 ? Ink::GOOD : Ink::BAD, std::to_string(cardsLeft));
    };
    stateLabel->setText(text("curState") + "：" + coloured(0xFFB83A, text(tierKey)));
    freeCardsLabel->setText(countText("freeCount", cards->free_time));
    paidCardsLabel->setText(countText("goldCount", cards->gold_time));
    // With any flag but READY, the button is disabled and its caption changes too.
    const bool canStart = cards->proc_flag == LotteryCardListVO::READY;
    btnStart->setEnabled(canStart);
    btnStart->setLabel(text(canStart ? "startDraw" : "pleaseDraw"));
}

}  // namespace game::luckyDraw
