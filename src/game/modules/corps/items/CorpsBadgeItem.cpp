/*
 * Draws an emblem from one centred picture per layer, and offers such emblems as selectable list
 * cells. The cell converts its list data into a CorpsEmblem and leaves the drawing to
 * CorpsBadgeItem.
 */
#include "game/modules/corps/items/CorpsBadgeItem.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/OptionalTextures.h"

namespace game::corps {

Ref<Texture> emblemPartTexture(int layer, int part) {
    return optionalTexture("modulesUI5", "ArmyGroup/" + std::to_string(layer + 1) + std::to_string(part));
}

CorpsBadgeItem::CorpsBadgeItem() {
    setSize(SIZE, SIZE);
    setTouchable(false);
    // Added in this order but stored under the layer's number, so that setData() can use one index
    // for image and part.
    for (const int layer : {CorpsEmblem::CHEEK, CorpsEmblem::SUPPORT, CorpsEmblem::BODY})
        layers[static_cast<std::size_t>(layer)] = add(make<Image>());
}

void CorpsBadgeItem::setData(const CorpsEmblem& newEmblem) {
    data_ = newEmblem;
    for (std::size_t layer = 0; layer < layers.size(); ++layer) {
        layers[layer]->setTexture(emblemPartTexture(static_cast<int>(layer), data_[layer]));
        // Each image takes the size of its new picture first, because the centring depends on it.
        layers[layer]->adoptTextureSize();
        centreOn(layers[layer], {SIZE / 2, SIZE / 2});
    }
}

void CorpsBadgeListItemRenderer::initialize() {
    setSize(110, 110);
    emblem = add(make<CorpsBadgeItem>());
    // Scales 115 pixels down to 100, which leaves a margin of 5 on each side of the cell.
    emblem->setScale(100 / CorpsBadgeItem::SIZE);
    emblem->place(5, 5);
    selectionFrame = add(picture("arenaRank/selected", "modulesUI", {16, 16, 32, 32}), -5, -5, 120, 120);
    selectionFrame->setTouchable(false);
}

void CorpsBadgeListItemRenderer::commitData() {
    CorpsEmblem newEmblem;
    FieldRules<CorpsEmblem>::set(newEmblem, data());
    emblem->setData(newEmblem);
}

void CorpsBadgeListItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionFrame->setVisible(isSelected());
}

}  // namespace game::corps
