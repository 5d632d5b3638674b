#include "game/controls/decks/DeckTiles.h"

#include "engine/time/Tween.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/controls/decks/DeckHalf.h"
#include "game/manager/Atlases.h"

namespace game {

namespace {

constexpr int LEGENDARY_QUALITY = 5;

}  // namespace

void DeckCardItemRenderer::initialize() {
    Atlases::loadForWindow(this, "lights");
    shine = add(light("card", {154, 201}, 0xFFC860, 0.24), WIDTH / 2, HEIGHT / 2);
    shine->setTouchable(false);
    // A dark strip behind the name, because the light would make the name unreadable.
    add(make<Quad>(WIDTH, 19, 0x160D07, 0.72), 0, HEIGHT + 3);
    DragCardItemRenderer::initialize();
    newMark = add(picture("new", "cardParts"));
    // Here the mark hides neither a number nor the hero's face.
    newMark->place(-1, 87);
}

void DeckCardItemRenderer::commitData() {
    DragCardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    newMark->setVisible(card && card->status != 0);
    shine->setVisible(card && card->enabled && card->lv >= LEGENDARY_QUALITY);
}

void DeckCardItemRenderer::showDropped() {
    setFaceScale(1.25);
    tween(this, 0.14, ease::out)
        ->animate([this] { return face->scale(); }, [this](double scale) { setFaceScale(scale); }, 1);
}

// Changes the size of the picture around its middle. The cell itself must not move, because the list sets its
// position.
void DeckCardItemRenderer::setFaceScale(double scale) {
    face->setScale(scale);
    face->place(WIDTH * (1 - scale) / 2, HEIGHT * (1 - scale) / 2);
}

void PickCardItemRenderer::initialize() {
    DeckCardItemRenderer::initialize();
    disabledMask = add(picture("disabled-mask", "cardParts"), 0, 0, WIDTH + 1, HEIGHT);
}

void PickCardItemRenderer::commitData() {
    DeckCardItemRenderer::commitData();
    const auto card = data<CardItemData>();
    setTapEnabled(card && card->enabled);
    disabledMask->setVisible(!isTapEnabled());
}

}  // namespace game
