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
    icon = add(picture("undertomb/cave", TREASURES), 12, 12);
    icon->on("touch", this, [this](Event& event) {
        if (item != 0 && Touch::of(event).endedOver(*icon))
            ItemTip::show(DataManager::getItemByID(item), {}, ItemTip::NO_BUTTONS);
    });
    count = add(label({.size = 24, .bold = true}), 84, 24);
}

void TreasureRow::show(std::string_view kind, int id, int number) {
    if (const auto found = pictureOf(kind, id))
        icon->setTexture(found);
    item = kind == "item" ? id : 0;
    count->setText("X" + std::to_string(number));
}

void DownCityAwardItemRender::initialize() {
    TreasureRow::initialize();
    mark = add(picture("undertomb/fail-get", "modulesUI5"));
    centreOn(mark, {340, 40});
}

void DownCityAwardItemRender::commitData() {
    const auto award = data<DownCityAwardValue>();
    if (!award)
        return;
    show(award->rct, award->rid, award->rnum);
    mark->setTexture(texture(award->rget == 1 ? "undertomb/has-get" : "undertomb/fail-get", "modulesUI5"));
}

void DownCityNextItemRender::commitData() {
    if (const auto award = data<DownCityNextAward>())
        show(award->type, award->id, award->num);
}

void DownCityAllAwardWin::show(const Value& here, const Value& next) {
    CustomPopUpManager::show(make<DownCityAllAwardWin>(here, next).get());
}

DownCityAllAwardWin::DownCityAllAwardWin(const Value& here, const Value& next)
    : here(make<ListCollection>(here)), next(make<ListCollection>(next)) {
}

void DownCityAllAwardWin::initialize() {
    Atlases::keepFor(this, TREASURES);
    Popup::initialize();
    setSize(520, 520);
    const auto addList = [this](CellFactory rows, const Ref<ListCollection>& awards, Rect place) {
        const auto list =
            add(make<List>(std::move(rows), Column{.gap = 5}), place.x, place.y, place.width, place.height);
        list->setDataProvider(awards);
        list->setSelectable(false);
    };
    centreOn(add(picture("undertomb/this_award", "modulesUI5")), {260, 52});
    addList(cells<DownCityAwardItemRender>(), here, {60, 82, 400, 250});
    centreOn(add(picture("undertomb/nextAward", "modulesUI5")), {170, 426});
    addList(cells<DownCityNextItemRender>(), next, {280, 386, 180, 80});
}

}  // namespace game::downCity
