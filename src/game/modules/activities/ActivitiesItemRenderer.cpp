/*
 * Draws one entry of the strip: its icon, a frame if it is selected, and a mark on the meals while
 * one is served. The icon and the mark follow the entry's data, whereas the frame is updated with
 * each drawing.
 */
#include "game/modules/activities/ActivitiesItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/ResourceManager.h"
#include "game/modules/activities/ActivitiesModel.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/activities/Pages.h"

namespace game::activities {

namespace {

constexpr const char* ATLAS = "activities";

// Returns the icon of the entry with this id. The server may run activities that this client does not know:
// they all have the same icon.
Ref<Texture> iconOf(int id) {
    const Ref<TextureAtlas> atlas = ResourceManager::instance().getTextureAtlas(ATLAS);
    // Both a missing atlas and an unknown id lead to the common icon.
    Texture* knownIcon = atlas ? atlas->find("activities/icon-" + std::to_string(id)) : nullptr;
    return knownIcon ? knownIcon : texture("activities/icon-other", ATLAS);
}

}  // namespace

void ActivitiesItemRenderer::initialize() {
    setSize(172, 120);
    // The order of adding is the order of the layers: the frame lies behind the icon, and the mark
    // in front of it.
    selectionFrame = centreIn(add(picture("activities/selected", ATLAS)), contentBounds());
    icon = add(make<Image>());
    underWayMark = add(picture("activities/activating", ATLAS), 3, 12);
    underWayMark->setName("activating");
}

void ActivitiesItemRenderer::commitData() {
    const auto entry = data<ActivityEntry>();
    if (!entry)
        return;
    setName("activity-" + std::to_string(entry->id));
    icon->setTexture(iconOf(entry->id));
    // The icon has no texture when it is created, so it can only be centred here.
    centreIn(icon, contentBounds());
    // This flag belongs to the model, not to the entry, so the model has to update this row when
    // the flag changes.
    underWayMark->setVisible(entry->id == ActivitiesModule::MEAL &&
                             ModuleManager::model<ActivitiesModel>()->isChicken());
}

void ActivitiesItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionFrame->setVisible(isSelected());
}

}  // namespace game::activities
