/*
 * Draws the card cells that show a number or can be carried. The numbered cells add a line with
 * name and count below the card, and the enabled variant also covers cards that can't be picked
 * with a mask. The carried cells leave telling a tap from a drag to carryOrTap().
 */
#include "game/controls/cards/CardTiles.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr Colour COUNT_COLOUR = 0xD2B095;
constexpr std::size_t MAX_NAME_CHARACTERS = 4;

}  // namespace

// Cards with a number -------------------------------------------------------------------------------------

void CardItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    setHeight(TILE_HEIGHT);
    createCountLabel();
}

// Called by initialize() as a virtual method, so a subclass can restyle the label before any data
// is shown.
void CardItemRenderer::createCountLabel() {
    lblCount = add(label({.size = 16, .colour = COUNT_COLOUR, .align = Align::Centre}), 0, HEIGHT, WIDTH);
}

void CardItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    // A name of six characters with three copies shows its first four characters and "×3".
    lblCount->setText(
        card ? firstCharacters(card->name, MAX_NAME_CHARACTERS) + "×" + std::to_string(card->num) : "");
}

void EnabledCardItemRenderer::initialize() {
    CardItemRenderer::initialize();
    mask = add(picture("disabled-mask", "cardParts"));
    mask->setTouchable(false);
}

void EnabledCardItemRenderer::createCountLabel() {
    CardItemRenderer::createCountLabel();
    lblCount->setFormat(textFormat(16, COUNT_COLOUR, true, Align::Centre));
    lblCount->setY(HEIGHT + 5);
}

void EnabledCardItemRenderer::commitData() {
    CardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    // An empty cell counts as pickable, so it gets no mask.
    const bool canPick = !card || card->enabled;
    mask->setVisible(!canPick);
    setTapEnabled(canPick);
}

// Cards that can be carried --------------------------------------------------------------------------------

void DragCardItemRenderer::touchHandler(Event& event) {
    // A true result opens the tip for this card; the base variant below ignores the result.
    if (carryOrTap(event, dragDataName, 200, 272))
        dispatch("ShowCardTip", data());
}

void DragBaseCardItemRenderer::touchHandler(Event& event) {
    carryOrTap(event, dragDataName, WIDTH, HEIGHT);
}

}  // namespace game
