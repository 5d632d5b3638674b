/*
 * Builds a window with a list of dungeons on the left and the details of the selected one on the
 * right. The list is filled from the outside through resetCopyMap, which also shows the first
 * entry. A tap on a row arrives as a bubbling event, passes the check for the first dungeon and
 * then replaces the details. The selected dungeon is the state that the details and the confirm
 * button share.
 */
#include "game/modules/copy/parts/CopyCreateRoomWin.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/copy/items/CopyListItemRenderer.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/CopyRewardData.h"
#include "game/records/copy/DungeonRules.h"

namespace game::copy {

void CopyCreateRoomWin::initialize() {
    setName("copyCreateRoomWin");
    // The pictures below come from this atlas, so it is requested before they are created.
    Atlases::loadForWindow(this, "rooms");
    Window::initialize();
    add(panel(Panel::PANEL_THREE), 26, 24, 236, 592);
    list = add(make<List>(cells<CopyListItemRenderer>(), Column{.gap = 2}), 38, 32, 212, 576);
    list->setName("dungeons");
    list->setScrollBarsVisible(false);
    // If the choice is refused, the details and selectedDungeon stay as they were.
    list->on("SetCopyData", this, [this](Event& event) {
        if (const auto dungeon = event.data.as<CopyData>(); mayChooseOrShowReason(*dungeon))
            showDungeon(dungeon);
    });
    imgDungeon = add(picture("copy/icon-1001", "rooms"), 297, 45, 140, 140);
    add(picture("copy/border1", "rooms"), 292, 40, 150, 150);
    lblName = add(label({.size = 30, .colour = Ink::ACCENT, .bold = true}), 466, 34);
    add(picture("demand", "rooms"), 462, 86);
    lblLevel = add(label("font24_bold"), 592, 86);
    add(picture("number", "rooms"), 672, 86);
    lblPlayerCount = add(label("font24_bold"), 802, 86);
    lblDesc = add(paragraph({.size = 20, .colour = Ink::PLAIN}), 466, 136, 450);
    drops = add(make<CopyDropRender>(), 280, 228);
    // Both panels stand at the same place. showDungeon makes exactly one of them visible.
    lockedDrops = add(make<CopyDropLockRender>(), 280, 228);
    add(button("blue80", text("fanhui")), 390, 528, 178, 84)
        ->onTap(this, &CopyCreateRoomWin::onTriggeredClose);
    btnConfirm =
        add(button("red80", text("queding")), 640, 528, 178, 84)->onTap(this, &CopyCreateRoomWin::onConfirm);
    btnConfirm->setName("btnConfirm");
}

void CopyCreateRoomWin::resetCopyMap(const Value& firstClears) {
    // The table may contain dungeons for which this client has no pictures. The button of
    // each dungeon has three pictures, whose names begin with "copy/10". So their number tells how many
    // dungeons can be shown.
    const int count = static_cast<int>(textures("copy/10", "rooms").size()) / 3;
    // With 12 pictures the count is 4, and the ids run from FIRST_DUNGEON_ID to FIRST_DUNGEON_ID +
    // 3. Ids that the table does not know are left out.
    std::vector<Ref<CopyData>> dungeons;
    for (int id = FIRST_DUNGEON_ID; id < FIRST_DUNGEON_ID + count; ++id)
        if (const auto dungeon = DataManager::getCopyByID(id)) {
            // A dungeon without an entry in the server's list keeps the value of isFirst that it
            // had.
            for (const Value& entry : firstClears)
                if (entry["fb_id"].toInt() == id)
                    dungeon->isFirst = entry["hstatus"].toInt();
            dungeons.push_back(dungeon);
        }
    list->setDataProvider(make<ListCollection>(dungeons));
    // This skips mayChooseOrShowReason, so the first dungeon can be on show although the player
    // can't choose it. That is why onConfirm asks again.
    if (!dungeons.empty())
        showDungeon(dungeons.front());
}

bool CopyCreateRoomWin::mayChooseOrShowReason(const CopyData& dungeon) const {
    if (canChooseMilitia || dungeon.id != FIRST_DUNGEON_ID)
        return true;
    CustomAlert::show(REAL_PARTNER_REFUSAL);
    return false;
}

void CopyCreateRoomWin::showDungeon(Ref<CopyData> dungeon) {
    selectedDungeon = std::move(dungeon);
    imgDungeon->setTexture(texture("copy/icon-" + selectedDungeon->iconId, "rooms"));
    lblName->setText(selectedDungeon->name);
    lblLevel->setText(std::to_string(selectedDungeon->level));
    lblPlayerCount->setText(std::to_string(selectedDungeon->needNum));
    lblDesc->setText(selectedDungeon->desc);
    // A level equal to the required one is enough: at level 10, a dungeon for level 10 shows its
    // rewards and one for level 11 shows the backs of cards.
    lockedDrops->setVisible(DataManager::userData->level < selectedDungeon->level);
    drops->setVisible(!lockedDrops->isVisible());
    const auto bestRewards = DataManager::getCopyRewardByID(selectedDungeon->id);
    drops->setItemData(selectedDungeon->rewards);
    // Without an entry for the best rewards the row is emptied, so the cards of the dungeon shown
    // before don't remain.
    drops->allRewards(bestRewards ? bestRewards->rewards : std::vector<std::string>());
    drops->setFirstReward(selectedDungeon->firstReward);
    drops->setFirstRewardStatus(selectedDungeon->isFirst);
}

void CopyCreateRoomWin::onConfirm() {
    // Nothing is selected until resetCopyMap has found a dungeon.
    if (!selectedDungeon || !mayChooseOrShowReason(*selectedDungeon))
        return;
    // Dungeons above the player's level can be looked at in the list, so the level is checked
    // here, before the event goes out.
    if (DataManager::userData->level < selectedDungeon->level)
        CustomAlert::show(text("copy_wufagenghuan"));
    else
        dispatch("openCopyRoomWin", {{"copy_id", selectedDungeon->id}, {"room_pass", ""}});
}

}  // namespace game::copy
