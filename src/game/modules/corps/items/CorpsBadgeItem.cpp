#include "game/modules/corps/items/CorpsBadgeItem.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/OptionalTextures.h"

namespace game::corps {

Ref<Texture> badgePartTexture(int layer, int part) {
    return optionalTexture("modulesUI5", "ArmyGroup/" + std::to_string(layer + 1) + std::to_string(part));
}

CorpsBadgeItem::CorpsBadgeItem() {
    setSize(SIZE, SIZE);
    setTouchable(false);
    for (const int layer : {CorpsBadge::CHEEK, CorpsBadge::SUPPORT, CorpsBadge::BODY})
        layers[static_cast<std::size_t>(layer)] = add(make<Image>());
}

void CorpsBadgeItem::setData(const CorpsBadge& newBadge) {
    data_ = newBadge;
    for (std::size_t layer = 0; layer < layers.size(); ++layer) {
        layers[layer]->setTexture(badgePartTexture(static_cast<int>(layer), data_[layer]));
        layers[layer]->adoptTextureSize();
        centreOn(layers[layer], {SIZE / 2, SIZE / 2});
    }
}

void CorpsBadgeListItemRenderer::initialize() {
    setSize(110, 110);
    badge = add(make<CorpsBadgeItem>());
    badge->setScale(100 / CorpsBadgeItem::SIZE);
    badge->place(5, 5);
    selectionFrame = add(picture("arenaRank/selected", "modulesUI", {16, 16, 32, 32}), -5, -5, 120, 120);
    selectionFrame->setTouchable(false);
}

void CorpsBadgeListItemRenderer::commitData() {
    CorpsBadge newBadge;
    FieldRules<CorpsBadge>::set(newBadge, data());
    badge->setData(newBadge);
}

void CorpsBadgeListItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionFrame->setVisible(isSelected());
}

}  // namespace game::corps
