/*
 * Builds a pop-up with two lists of rewards, one above the other. The constructor wraps each of
 * the two values in a ListCollection, and initialize() gives these to lists that make their own
 * rows. Each row type reads its record in commitData() and passes kind, id and number on to
 * TreasureRow::show(), which changes the picture and the text.
 */
#include "game/modules/downCity/parts/DownCityAllAwardWin.h"

#include "game/controls/Centre.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/downCity/parts/Treasures.h"
#include "game/records/common/ItemData.h"

namespace game::downCity {

void TreasureRow::initialize() {
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, width(), height());
    icon = add(picture("undertomb/cave", TREASURE_ATLAS), 12, 12);
    icon->on("touch", this, [this](Event& event) {
        // The id is read when the touch ends, so this one handler serves whatever reward the row
        // shows by then.
        if (itemId != 0 && Touch::of(event).endedOver(*icon))
            ItemTip::show(DataManager::getItemByID(itemId), {}, ItemTip::NO_BUTTONS);
    });
    // The label starts at 84 and ends 12 before the right edge: in a row of 180 it is 84 wide.
    countLabel = add(label({.size = 24, .bold = true}), 84, 24, width() - 96);
}

void TreasureRow::show(std::string_view kind, int id, int number) {
    // If the kind has no picture, the icon keeps its texture, which is the cave at first.
    if (const auto found = rewardPicture(kind, id))
        icon->setTexture(found);
    // Only items have details to open. For silver, gold and the like the id becomes 0, which the
    // touch handler takes as "no tip".
    itemId = kind == "item" ? id : 0;
    countLabel->setText("X" + std::to_string(number));
}

void DownCityAwardItemRender::initialize() {
    // The base creates the icon and the label that show() writes to, so this call can't be left
    // out.
    TreasureRow::initialize();
    foundMark = add(picture("undertomb/fail-get", "modulesUI5"));
    centreOn(foundMark, {340, 40});
}

void DownCityAwardItemRender::commitData() {
    const auto award = data<DownCityAwardValue>();
    if (!award)
        return;
    show(award->rct, award->rid, award->rnum);
    // Only an rget of 1 counts as found.
    foundMark->setTexture(
        texture(award->rget == 1 ? "undertomb/has-get" : "undertomb/fail-get", "modulesUI5"));
}

void DownCityNextItemRender::commitData() {
    if (const auto award = data<DownCityNextAward>())
        show(award->type, award->id, award->num);
}

void DownCityAllAwardWin::show(const Value& currentRewards, const Value& nextRewards) {
    CustomPopUpManager::show(make<DownCityAllAwardWin>(currentRewards, nextRewards).get());
}

DownCityAllAwardWin::DownCityAllAwardWin(const Value& currentRewards, const Value& nextRewards)
    : currentRewards(make<ListCollection>(currentRewards)), nextRewards(make<ListCollection>(nextRewards)) {
}

void DownCityAllAwardWin::initialize() {
    // This comes before the lists, because TreasureRow::initialize() already takes a picture from
    // this atlas.
    Atlases::loadForWindow(this, TREASURE_ATLAS);
    Popup::initialize();
    setSize(520, 520);
    const auto addList = [this](CellFactory rows, const Ref<ListCollection>& awards, Rect area) {
        const auto list =
            add(make<List>(std::move(rows), Column{.gap = 5}), area.x, area.y, area.width, area.height);
        list->setDataProvider(awards);
        list->setSelectable(false);
    };
    centreOn(add(picture("undertomb/this_award", "modulesUI5")), {260, 52});
    // The width equals that of the rows. Three rows of 80 with two gaps of 5 make up the height of
    // 250.
    addList(cells<DownCityAwardItemRender>(), currentRewards, {60, 82, 400, 250});
    centreOn(add(picture("undertomb/nextAward", "modulesUI5")), {170, 426});
    // This area is exactly one row high.
    addList(cells<DownCityNextItemRender>(), nextRewards, {280, 386, 180, 80});
}

}  // namespace game::downCity
