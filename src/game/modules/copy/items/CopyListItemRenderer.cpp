/*
 * Draws one dungeon button in a list and reports a tap on it. The tap selects the row and sends
 * the row's data upwards in a bubbling event. The data and the player's level decide the skins,
 * and each draw makes the highlight follow the selection.
 */
#include "game/modules/copy/items/CopyListItemRenderer.h"

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/CopyData.h"

namespace game::copy {

void CopyListItemRenderer::initialize() {
    setSize(212, 130);
    btnDungeon = add(pictureButton("copy/1001_1", {}, {}, "rooms"), 6, 5)->onTap(this, [this] {
        setSelected(true);
        bubble("SetCopyData", data());
    });
    highlight = add(picture("copy/chosen", "rooms", {20, 20, 24, 24}), 0, 0, 212, 130);
    // The highlight covers the whole button, so taps must pass through it.
    highlight->setTouchable(false);
}

void CopyListItemRenderer::commitData() {
    const auto dungeon = data<CopyData>();
    if (!dungeon)
        return;
    const bool isLocked = DataManager::userData->level < dungeon->level;
    const auto stateTexture = [&](const char* state) {
        // With the icon "1001", a locked dungeon gets "copy/1001_3" for both skins. It can still
        // be tapped.
        return texture("copy/" + dungeon->iconId + (isLocked ? "_3" : state), "rooms");
    };
    btnDungeon->setName("dungeon" + std::to_string(dungeon->id));
    btnDungeon->setSkins(stateTexture("_1"), stateTexture("_2"));
}

void CopyListItemRenderer::draw() {
    BaseListItemRenderer::draw();
    highlight->setVisible(isSelected());
}

}  // namespace game::copy
