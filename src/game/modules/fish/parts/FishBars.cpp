/*
 * Builds the bar where young fish are bought and the bar with the player's money. In the first,
 * each cell fills itself from a BaseFishInfoVO, and a new selection rewrites the three labels
 * beside the list. The button bubbles a request for the selected kind. The money bar listens to
 * the user data. Changes go through updateRes(), which compares the amounts owned with those last
 * shown and then moves the shown amounts on.
 */
#include "game/modules/fish/parts/FishBars.h"

#include "engine/display/Motion.h"
#include "game/controls/Currency.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "game/records/fish/FishData.h"

namespace game::fish {

void FishFryItemRenderer::initialize() {
    setSize(90, 105);
    add(panel(Panel::PANEL_EIGHTTEEN), 1, 1, 88, 103);
    figure = add(make<Image>(), 4, 4);
    icon = add(make<Image>(), 6, 73);
    priceLabel = add(label("font18"), 35, 73, 50);
    selectionFrame = add(picture("arenaRank/selected", "modulesUI", {20, 20, 24, 24}), 0, 0, 90, 105);
}

void FishFryItemRenderer::commitData() {
    // A cell without a record keeps its last content, because nothing is changed before this
    // check.
    const auto kind = data<BaseFishInfoVO>();
    if (!kind)
        return;
    figure->setTexture(texture("fish/fish" + std::to_string(kind->fid) + "_0000", "aquarium"));
    figure->setScale(0.75);
    // A btype of "G" gets the diamond, and any other value gets the silver icon.
    icon->setTexture(texture(kind->btype == "G" ? "red-diamond" : "silver-icon", "sceneIcons"));
    icon->setScale(0.75);
    priceLabel->setText(std::to_string(kind->bmoney));
}

void FishFryItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionFrame->setVisible(isSelected());
}

void FishButtomCanvas::initialize() {
    setSize(890, 130);
    add(panel(Panel::PANEL_THREE), 0, 0, 672, 130);
    lstFishFry_ = add(make<List>(cells<FishFryItemRenderer>(), Row{.gap = 1}), 10, 12, 546, 106);
    lstFishFry_->setName("lstFishFry");
    lstFishFry_->setScrollBarsVisible(false);
    lstFishFry_->setDataProvider(kinds);
    lstFishFry_->on("change", this, &FishButtomCanvas::showSelectedKind);
    btnBuy =
        add(button("red80", text("fish_gouru")), 562, 22, 100, 86)->onTap(this, &FishButtomCanvas::onBuy);
    add(panel(Panel::PANEL_THREE), 676, 0, 214, 130);
    priceLabel = add(iconText({}), 690, 6);
    growingTimeLabel = add(iconText({}), 690, 48);
    sellingPriceLabel = add(iconText({}), 690, 82);
    // The labels get their first text here, so they must already exist. Without a selected kind,
    // they show only their captions.
    showSelectedKind();
}

void FishButtomCanvas::showSelectedKind() {
    const auto kind = lstFishFry_->selectedItem<BaseFishInfoVO>();
    // This is a function and not a value because it reads `kind`, which may be null. It is called
    // only after the check.
    const auto growingTimeText = [&] {
        // Divides the seconds by 60 and keeps two decimals: a ctime of 100 gives round(166.67) /
        // 100 = 1.67.
        return Value(std::round(kind->ctime / 0.6) / 100).toText() + text("fish_fen");
    };
    priceLabel->setText(text("fish_huafei") + (kind ? priceText(kind->bmoney, kind->btype) : ""));
    growingTimeLabel->setText(text("fish_chengshu") + (kind ? growingTimeText() : ""));
    sellingPriceLabel->setText(text("fish_shoujia") + (kind ? priceText(kind->sellprice, "S") : ""));
}

void FishButtomCanvas::onBuy() {
    if (const auto kind = lstFishFry_->selectedItem<BaseFishInfoVO>())
        bubble("BuyFishFryRequest", {{"fid", kind->fid}});
}

void FishUserResCanvas::initialize() {
    setSize(340, 52);
    setTouchable(false);
    add(picture("fish/bg", "aquarium", {20, 20, 160, 18}), 0, 0, 340, 52);
    goldLabel = addCounter("G", "normal", 12);
    silverLabel = addCounter("S", "", 160);
    // The amounts owned now count as already shown. If they started at 0, the first update would
    // announce all the silver as a gain.
    shownGold = amountOwned("G");
    shownSilver = amountOwned("S");
    gainLabel = add(iconText({.colour = 0x00FF00, .bold = true}), 180, 0);
    gainLabel->setAlpha(0);

    // Show new silver half a second later, when the coins of the sold fish have appeared.
    DataManager::userData->on("gold", this, [this] { after(0, this, &FishUserResCanvas::updateRes); });
    DataManager::userData->on("silver", this, [this] {
        after(amountOwned("S") > shownSilver ? 0.5 : 0, this, &FishUserResCanvas::updateRes);
    });
    // Catches up with changes that updateRes() has ignored while the bar was off the stage.
    on("addedToStage", this, &FishUserResCanvas::updateRes);
}

Ref<StyleLabel> FishUserResCanvas::addCounter(std::string_view currency, std::string_view labelType,
                                              double x) {
    add(currencyIcon(currency), x, 9);
    const auto counter = add(make<StyleLabel>(labelType), x + 40, 11);
    counter->setFormat(textFormat(20, 0xFFFFFF));
    counter->setOldData(amountOwned(currency));
    counter->fadeLabel(amountOwned(currency));
    return counter;
}

void FishUserResCanvas::updateRes() {
    // Off the stage, the shown amounts stay as they are, so the whole difference is still known
    // when the bar returns.
    if (!isOnStage())
        return;
    const auto updateCounter = [](StyleLabel& counter, int& shownAmount, int newAmount) {
        if (newAmount != shownAmount)
            counter.fadeLabel(newAmount, newAmount > shownAmount);
        shownAmount = newAmount;
    };
    // This must come before updateCounter(), which overwrites shownSilver. With 500 shown and 620
    // owned, the gain is 120.
    if (amountOwned("S") > shownSilver)
        showGain(amountOwned("S") - shownSilver);
    updateCounter(*silverLabel, shownSilver, amountOwned("S"));
    updateCounter(*goldLabel, shownGold, amountOwned("G"));
}

void FishUserResCanvas::showGain(int gain) {
    // If another gain follows within two seconds, the old movement must stop, or two tweens would
    // move the same label.
    if (riseTween)
        riseTween->cancel();
    gainLabel->setText("+ " + priceText(gain, "S"));
    // The label starts 20 below the lower edge, at 72 for a height of 52, and rises to 52 while it
    // fades.
    gainLabel->setY(height() + 20);
    gainLabel->setAlpha(1);
    riseTween = fadeTo(gainLabel.get(), 0, 2);
    riseTween->animate(&DisplayObject::y, &DisplayObject::setY, height());
}

}  // namespace game::fish
