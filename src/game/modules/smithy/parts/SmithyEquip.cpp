#include "game/modules/smithy/parts/SmithyEquip.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/parts/ForgeCells.h"

namespace game::smithy {

SmithyEquip::SmithyEquip(SmithyModel* model) : model(model), pieces(model->lcStrengthenEquipsCollection) {
    setName("smithyEquip");
    on("setEquipData", this, &SmithyEquip::onMessage);
}

void SmithyEquip::initialize() {
    setSize(460, 535);
    add(panel("panel_THIRTEEN"), 0, 0, 460, 535);
    add(light("glow", {460, 520}, 0xFFB050, 0.14), 230, 250);
    add(picture("smithy/relief", "smithy"), 184, 425);
    lstEquips = add(make<IconGrid>(cells<StrengthenEquipItemRenders>()), 25, 48)->list();
    lstEquips->setName("lstEquips");
    lstEquips->on("change", this, &SmithyEquip::onSelect);
    lstEquips->on(ControlsEvent::DOUBLE_TAP, this, [this](Event& event) { putIn(event.data); });
    on("addedToStage", this, [this] { lstEquips->scrollToPage(0, 0.4); });
}

void SmithyEquip::onStrengthenData() {
    if (!lstEquips)
        return;
    tell(ToThrough::Clear);
    tell(ToInherit::Clear);
    lstEquips->setDataProvider(pieces);
}

// The tip gets a copy of the piece. The slot may contain another piece when the player taps the button of the
// tip.
void SmithyEquip::onSelect() {
    const auto piece = lstEquips->selectedItem<EquipData>();
    lstEquips->clearSelection();
    if (!piece || piece->isEmpty() || !isOnStage())
        return;
    ItemTip::show(piece->clone(), {this, &SmithyEquip::putIn}, text("smithy_fangru"));
    dispatch("GuideSelectItem");
}

Ref<EquipData> SmithyEquip::placeOf(const Value& tid) const {
    for (const Value& place : pieces->items())
        if (tid.toBool() && place["tid"].toInt() == tid.toInt())
            return place.as<EquipData>();
    return nullptr;
}

void SmithyEquip::putIn(const Value& piece) {
    const auto place = placeOf(piece["tid"]);
    if (!place || place->item_type == OwnedItem::FORGING_MATERIAL)
        return;
    log("放入装备！");
    tell(ToThrough::Equip, place);
    tell(ToInherit::Equip, place);
    dispatch("GuideAddItem");
}

void SmithyEquip::onMessage(Event& event) {
    const Value data = event.data["data"];
    const auto piece = data.as<EquipData>();
    switch (codeOf<ToGrid>(event.data)) {
        case ToGrid::SetItem:
        case ToGrid::SetInherit:
            return empty(piece);
        case ToGrid::SetGridItem:
            takeBack(*piece);
            tell(ToThrough::AddItem, piece);
            return tell(ToInherit::AddItem, piece);
        case ToGrid::ChargeInherit:
            takeBack(*piece);
            return tell(ToInherit::AddInherit, piece);
        case ToGrid::Delete:
            return empty(placeOf(data));
        case ToGrid::Exist:
            return lookForSpare(*piece);
    }
}

void SmithyEquip::takeBack(EquipData& piece) {
    if (const auto place = model->getEmptyItemData("equip")) {
        place->copy(&piece);
        pieces->update(place);
    }
    piece.clear();
}

void SmithyEquip::empty(const Ref<EquipData>& place) {
    if (!place)
        return;
    place->clear();
    pieces->update(place);
}

void SmithyEquip::lookForSpare(const EquipData& piece) {
    if (model->spareCopiesOf(piece) > 0)
        return tell(ToThrough::Through);
    CustomAlert::show(text("smithy_toposhibai"));
    tell(ToThrough::ThroughError);
}

}  // namespace game::smithy
