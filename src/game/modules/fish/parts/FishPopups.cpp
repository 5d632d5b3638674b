/*
 * Fills the pop-up that sells fodder and the one with today's record. The fodder pop-up keeps its
 * mode in its data: setCost() passes a pid, and setCountCost() leaves it out. boolOneKey() reads
 * this difference, which decides both the text and the request that onBuy() raises.
 */
#include "game/modules/fish/parts/FishPopups.h"

#include "game/controls/Ink.h"
#include "game/records/fish/FishData.h"

namespace game::fish {

void BuyFodderPopup::setCost(int pid, int secondsLeft) {
    showWith({{"pid", pid}, {"price", fodderPrice(secondsLeft)}});
}

void BuyFodderPopup::setCountCost(std::int64_t totalPrice) {
    showWith({{"price", totalPrice}});
}

void BuyFodderPopup::initialize() {
    Popup::initialize();
    setSize(450, 310);
    addCentred(label("font32_bold", text("fish_goumaisiliao")), 26);
    add(picture("copy/light-line", "modulesUI"), 40, 76, 370);
    description = add(iconText({.align = Align::Centre}), 40, 94, 370);
    add(button("blue48", text("fish_goumai")), 70, 218, 120, 60)->onTap(this, &BuyFodderPopup::onBuy);
    add(button("red48", text("fish_guanbi")), 260, 218, 120, 60)->onTap(this, &BuyFodderPopup::onTapClose);
}

void BuyFodderPopup::commitData() {
    description->setText(text(boolOneKey() ? "fish_quanbumaisiliaoDesc" : "fish_maisiliaoDesc",
                              coloured("#00ff00", data()["price"].toText()) + " #!g#"));
}

void BuyFodderPopup::onBuy() {
    // The pop-up closes first, but its data is still read below. So leaving the parent must not
    // clear the data.
    removeFromParent();
    if (boolOneKey())
        dispatch("FishOneKeySpeedUpRequest");
    else
        dispatch("FishSpeedUpRequest", {{"pid", data()["pid"]}});
}

void FishRecordPopup::initialize() {
    Popup::initialize();
    setSize(450, 310);
    addCentred(picture("fish/today-record", "aquarium"), 26);
    add(picture("copy/light-line", "modulesUI"), 40, 82, 370);
    countLabel = add(iconText({.size = 22, .align = Align::Centre}), 40, 116, 370);
    silverLabel = add(iconText({.size = 22, .align = Align::Centre}), 40, 164, 370);
    addCentred(label(18, Ink::ACCENT, text("fish_chongzhi")), 240);
}

void FishRecordPopup::commitData() {
    const auto record = data<FishRecordData>();
    // With a fishNum of 3 and a top_num of 20, this shows "3 / 20" after the caption, with only
    // the 3 in green.
    countLabel->setText(text("fish_yangyushuliang") + coloured("#00ff00", std::to_string(record->fishNum)) +
                        " / " + std::to_string(record->top_num));
    silverLabel->setText(text("fish_yinbishouhuo", priceText(record->silver, "S")));
}

}  // namespace game::fish
