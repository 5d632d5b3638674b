/*
 * Draws the small parts that AstrologyWin puts together. The chip counters and stars are told
 * directly what to show, while a reward cell gets its record from the list and chooses its look by
 * the type of the reward. The list uses its cells again, so commitData() has to undo what an
 * earlier record has left behind.
 */
#include "game/modules/astrology/items/AstrologyCells.h"

#include <algorithm>

#include "engine/display/Additive.h"
#include "engine/display/Motion.h"
#include "game/controls/AmountText.h"
#include "game/controls/Centre.h"
#include "game/manager/DataManager.h"
#include "game/manager/FilterManager.h"

namespace game::astrology {

namespace {

/// The space between two digits, in pixels. It is negative, so their outlines overlap.
constexpr int DIGIT_SPACING = -5;

}  // namespace

bool isSilver(const Value& reward) {
    return reward["type"].text() == "S";
}

ChipCounter::ChipCounter(const ChipKind& kind, double iconScale) {
    centreOn(add(picture(kind.picture, "divination")), {18, 18})->centrePivot();
    // The icon is child 0 because it was added first.
    childAt(0)->setScale(iconScale);
    countLabel = add(make<StyleLabel>("normal"), 42, 3);
    countLabel->setFormat(textFormat(20, 0xFFFFFF));
    setCount(0);
}

// Shows the number without blinking. The old value is stored as a text, because a label whose old value is
// the number 0 would not blink at the next change.
void ChipCounter::setCount(int count) {
    // The first call must write the number even if it is 0, which equals the initial shownCount.
    // Later, an equal number leaves the label alone, for example when a reload confirms what
    // setCountBlinking() has already shown.
    if (!countLabel->oldData().isNone() && count == shownCount)
        return;
    shownCount = count;
    countLabel->setOldData(std::to_string(count));
    countLabel->fadeLabel(std::to_string(count));
}

void ChipCounter::setCountBlinking(int count) {
    // The direction comes from the comparison with the former number, so shownCount may change
    // only afterwards. From 3 to 5 the label blinks green, from 5 to 3 red.
    if (count != shownCount)
        countLabel->fadeLabel(std::to_string(count), count > shownCount);
    shownCount = count;
}

AstrologyItemRenderer::AstrologyItemRenderer(const StarLevel& level, SceneryClock& sceneryClock) {
    setSize(104, 115);
    setTouchable(false);
    glow = centreOn(add(make<Additive<Image>>(
                        texture(std::string("divination/") + level.colour + "-light", "divination"))),
                    {52, 43});
    star = add(picture(level.colour, "divination"), 10, 0);
    priceLabel = add(iconText({.size = 20, .align = Align::Centre}), -10, 84, 124);
    // The clock changes only the transparency, and setCurrent() only the visibility. So the glow
    // can be switched on and off without touching the animation.
    sceneryClock.tween(glow.get(), 1)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0)
        ->setRepeat(0)
        ->setReverse();
    setCurrent(false);
}

void AstrologyItemRenderer::setPrice(int silver) {
    // A price of 0 keeps the text that the label already has.
    if (silver != 0)
        priceLabel->setText("#!s#" + std::to_string(silver));
}

void AstrologyItemRenderer::setCurrent(bool isCurrent) {
    glow->setVisible(isCurrent);
    star->setFilter(isCurrent ? nullptr : FilterManager::disabledFilter());
}

void AstrologyAwardItemRenderer::initialize() {
    // Added before the base class adds its own parts, so the strip lies behind them.
    captionBackground = add(make<Quad>(84, 26, 0x14123A, 0.7), 10, 116);
    BaseAwardItemRenderer::initialize();
}

void AstrologyAwardItemRenderer::commitData() {
    // A running animation belongs to the former record and is removed when the cell gets another
    // one. If the same record is committed again, the animation goes on.
    if (std::exchange(shownReward, data()) != data() && silverAnimation)
        std::exchange(silverAnimation, nullptr)->dispose();
    const std::string type = data()["type"].toText();
    const auto chip = std::ranges::find(CHIP_KINDS, type, &ChipKind::type);
    // Hide everything first, because the cell may have shown another type before. Each branch
    // below shows only what it needs. Silver that was already animated matches no branch, so its
    // cell stays empty.
    setAllVisible(false, imgCardBack, card, item, imgBg, base);
    lblCaption->setText("");
    if (type == "card")
        BaseAwardItemRenderer::commitData();
    else if (chip != CHIP_KINDS.end())
        showChip(*chip);
    else if (!isSilver(data()))
        lblCaption->setText(rewardAmountText(data()["num"].toInt()));
    else if (!shownReward.has("hasPlayed"))
        animateSilver(data()["num"].toInt());
    // The caption can be centred only now, because its text depends on the branch above.
    centreOn(lblCaption, {width() / 2, height() - 14});
    captionBackground->setVisible(!lblCaption->text().empty());
}

void AstrologyAwardItemRenderer::showChip(const ChipKind& kind) {
    setAllVisible(true, imgBg, base);
    base->setTexture(texture(std::to_string(kind.itemId), "items"));
    lblCaption->setText(DataManager::getItemByID(kind.itemId)->item_name);
}

void AstrologyAwardItemRenderer::animateSilver(int amount) {
    // Remember in the record that the animation has been played, because the list uses its cells again for
    // other records.
    shownReward.set("hasPlayed", true);
    silverAnimation = add(make<Container>());
    fadeTo(centreIn(silverAnimation->add(picture("unlock-bg", "sceneIcons")), contentBounds()).get(), 0, 0.7);
    // The star appears only if the amount is exactly the silver of one of the levels.
    if (const auto level = std::ranges::find(STAR_LEVELS, amount, &StarLevel::silver);
        level != STAR_LEVELS.end())
        fadeTo(centreIn(silverAnimation->add(picture(level->colour, "divination")), contentBounds()).get(), 0,
               0.6);
    // Every character becomes a picture. An amount of 250 gives
    // "#!s##!div_add##!div_2##!div_5##!div_0#". A negative amount is shown as 0, since a minus
    // sign would ask for a picture named "div_-".
    std::string digitIcons = "#!s##!div_add#";
    for (const char digit : std::to_string(std::max(0, amount)))
        digitIcons += std::string("#!div_") + digit + "#";
    const auto amountLabel = silverAnimation->add(iconText({}, digitIcons));
    amountLabel->setImageLetterSpacing(DIGIT_SPACING);
    // The width used below is known only after the layout. A label 130 wide in this cell of 104
    // gets the scale 0.8, and a narrower one keeps its size.
    amountLabel->validate();
    // Make the text fit into the cell. In the first and the last column, the list would cut off the rest.
    amountLabel->setScale(std::min(1.0, width() / amountLabel->width()));
    centreIn(amountLabel, contentBounds());
    moveTo(amountLabel.get(), amountLabel->x(), amountLabel->y() - 50, 0.6, ease::out);
    tween(amountLabel.get(), 0.6, ease::in)->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0);
}

}  // namespace game::astrology
