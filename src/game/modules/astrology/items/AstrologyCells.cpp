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

/// The space between two digits, in pixels. It is negative, because their outlines may overlap.
constexpr int GLYPH_SPACING = -5;

}  // namespace

bool isSilver(const Value& thing) {
    return thing["type"].text() == "S";
}

ChipCounter::ChipCounter(const ChipKind& kind, double iconScale) {
    centreOn(add(picture(kind.picture, "divination")), {18, 18})->centrePivot();
    childAt(0)->setScale(iconScale);
    number = add(make<StyleLabel>("normal"), 42, 3);
    number->setFormat(textFormat(20, 0xFFFFFF));
    setCount(0);
}

// Sets the number as a text, because a StyleLabel does not blink after the number 0.
void ChipCounter::setCount(int count) {
    if (!number->oldData().isNone() && count == shown)
        return;
    shown = count;
    number->setOldData(std::to_string(count));
    number->fadeLabel(std::to_string(count));
}

void ChipCounter::blinkTo(int count) {
    if (count != shown)
        number->fadeLabel(std::to_string(count), count > shown);
    shown = count;
}

AstrologyItemRenderer::AstrologyItemRenderer(const StarLevel& level, SceneryClock& scenery) {
    setSize(104, 115);
    setTouchable(false);
    glow = centreOn(add(make<Additive<Image>>(
                        texture(std::string("divination/") + level.colour + "-light", "divination"))),
                    {52, 43});
    star = add(picture(level.colour, "divination"), 10, 0);
    price = add(iconText({.size = 20, .align = Align::Centre}), -10, 84, 124);
    scenery.tween(glow.get(), 1)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0)
        ->setRepeat(0)
        ->setReverse();
    setCurrent(false);
}

void AstrologyItemRenderer::setPrice(int silver) {
    if (silver != 0)
        price->setText("#!s#" + std::to_string(silver));
}

void AstrologyItemRenderer::setCurrent(bool isCurrent) {
    glow->setVisible(isCurrent);
    star->setFilter(isCurrent ? nullptr : FilterManager::disabledFilter());
}

void AstrologyAwardItemRenderer::initialize() {
    shade = add(make<Quad>(84, 26, 0x14123A, 0.7), 10, 116);
    BaseAwardItemRenderer::initialize();
}

void AstrologyAwardItemRenderer::commitData() {
    if (std::exchange(shown, data()) != data() && passing)
        std::exchange(passing, nullptr)->dispose();
    const std::string type = data()["type"].toText();
    const auto chip = std::ranges::find(CHIP_KINDS, type, &ChipKind::type);
    setAllVisible(false, imgGrayBg, card, item, imgBg, base);
    lblTips->setText("");
    if (type == "card")
        BaseAwardItemRenderer::commitData();
    else if (chip != CHIP_KINDS.end())
        showChip(*chip);
    else if (!isSilver(data()))
        lblTips->setText(awardAmount(data()["num"].toInt()));
    else if (!shown.has("hasPlayed"))
        playSilver(data()["num"].toInt());
    centreOn(lblTips, {width() / 2, height() - 14});
    shade->setVisible(!lblTips->text().empty());
}

void AstrologyAwardItemRenderer::showChip(const ChipKind& kind) {
    setAllVisible(true, imgBg, base);
    base->setTexture(texture(std::to_string(kind.item), "items"));
    lblTips->setText(DataManager::getItemByID(kind.item)->item_name);
}

void AstrologyAwardItemRenderer::playSilver(int amount) {
    // Remember this in the record, because the list uses its cells again for other records.
    shown.set("hasPlayed", true);
    passing = add(make<Container>());
    fadeTo(centreIn(passing->add(picture("unlock-bg", "sceneIcons")), contentBounds()).get(), 0, 0.7);
    if (const auto level = std::ranges::find(STAR_LEVELS, amount, &StarLevel::silver);
        level != STAR_LEVELS.end())
        fadeTo(centreIn(passing->add(picture(level->colour, "divination")), contentBounds()).get(), 0, 0.6);
    std::string glyphs = "#!s##!div_add#";
    for (const char digit : std::to_string(std::max(0, amount)))
        glyphs += std::string("#!div_") + digit + "#";
    const auto sum = passing->add(iconText({}, glyphs));
    sum->setImageLetterSpacing(GLYPH_SPACING);
    sum->validate();
    // Make the text fit into the cell. In the first and the last column, the list would cut off the rest.
    sum->setScale(std::min(1.0, width() / sum->width()));
    centreIn(sum, contentBounds());
    moveTo(sum.get(), sum->x(), sum->y() - 50, 0.6, ease::out);
    tween(sum.get(), 0.6, ease::in)->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0);
}

}  // namespace game::astrology
