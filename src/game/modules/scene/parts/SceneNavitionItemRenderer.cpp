/*
 * Shows one entry of the city's navigation as a button with an optional badge. commitData copies
 * the entry into the button, and a change of selection clears the entry's flag together with the
 * badge.
 */
#include "game/modules/scene/parts/SceneNavitionItemRenderer.h"

#include "game/controls/Create.h"
#include "game/records/scene/NavitionData.h"

namespace game::scene {

void SceneNavitionItemRenderer::initialize() {
    setSize(SIZE, SIZE);
    button = add(make<CustomButton>());
    badge = add(picture("num-tips", "sceneIcons"), 60, 5);
    badge->setTouchable(false);
}

void SceneNavitionItemRenderer::commitData() {
    const auto entry = data<NavitionData>();
    // Comes before the early return, so that an item without an entry shows no badge.
    badge->setVisible(entry && entry->flag);
    if (!entry)
        return;
    button->setName(entry->name);
    button->setSkins(texture(entry->upSkin, entry->atlas));
}

void SceneNavitionItemRenderer::setSelected(bool selected) {
    const auto entry = data<NavitionData>();
    // Must run before the base class stores the new state, or the comparison would find no change.
    // The flag is cleared in the entry itself, so a later commitData does not bring the badge
    // back.
    if (selected != isSelected() && entry && entry->flag) {
        entry->flag = 0;
        badge->setVisible(false);
    }
    BaseListItemRenderer::setSelected(selected);
}

}  // namespace game::scene
