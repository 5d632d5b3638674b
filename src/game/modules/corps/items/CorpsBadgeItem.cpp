#include "game/modules/corps/items/CorpsBadgeItem.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/Clips.h"

namespace game::corps {

Ref<Texture> badgePart(int layer, int part) {
    return optionalTexture("modulesUI5", "ArmyGroup/" + std::to_string(layer + 1) + std::to_string(part));
}

CorpsBadgeItem::CorpsBadgeItem() {
    setSize(SIZE, SIZE);
    setTouchable(false);
    for (const int layer : {CorpsBadge::CHEEK, CorpsBadge::SUPPORT, CorpsBadge::BODY})
        layers[static_cast<std::size_t>(layer)] = add(make<Image>());
}

void CorpsBadgeItem::setData(const CorpsBadge& shown) {
    badge = shown;
    for (std::size_t layer = 0; layer < layers.size(); ++layer) {
        layers[layer]->setTexture(badgePart(static_cast<int>(layer), badge[layer]));
        layers[layer]->adoptSize();
        centreOn(layers[layer], {SIZE / 2, SIZE / 2});
    }
}

void CorpsBadgeListItemRenderer::initialize() {
    setSize(110, 110);
    badge = add(make<CorpsBadgeItem>());
    badge->setScale(100 / CorpsBadgeItem::SIZE);
    badge->place(5, 5);
    selection = add(picture("arenaRank/selected", "modulesUI", {16, 16, 32, 32}), -5, -5, 120, 120);
    selection->setTouchable(false);
}

void CorpsBadgeListItemRenderer::commitData() {
    CorpsBadge shown;
    FieldRules<CorpsBadge>::set(shown, data());
    badge->setData(shown);
}

void CorpsBadgeListItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selection->setVisible(isSelected());
}

}  // namespace game::corps
