/*
 * Draws the cells of the grid and the slot of a panel. ItemGrips builds on the grid's cell and
 * turns a double tap, or the button in the tip, into the same "TakeOut" event. It doesn't empty
 * itself: that happens through setEquipData().
 */
#include "game/modules/smithy/parts/ForgeCells.h"

#include "engine/core/Log.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/items/ItemTip.h"

namespace game::smithy {

StrengthenEquipItemRenders::StrengthenEquipItemRenders() {
    BaseListItemRenderer::setDoubleTapEnabled(true);
}

void StrengthenEquipItemRenders::initialize() {
    IconCell::initialize();
    imgWorn = add(picture("smithy/zhuang", "modulesUI"), 3, 3);
}

void StrengthenEquipItemRenders::commitData() {
    IconCell::commitData();
    imgWorn->setVisible(data()["is_on"].toInt() == 1);
}

void ItemGrips::initialize() {
    StrengthenEquipItemRenders::initialize();
    imgSlot->setTexture(texture("unlock-bg", "sceneIcons"));
    lblType = add(
        label({.size = 24, .colour = 0xC5864C, .bold = true, .align = Align::Centre}, text("smelt_equip")), 0,
        24, SLOT_SIZE);
    on("change", this, &ItemGrips::onSelect);
    on(ControlsEvent::DOUBLE_TAP, this, [this] {
        log("卸除装备！");
        dispatch("TakeOut");
    });
}

void ItemGrips::setEquipData(const Ref<EquipData>& piece) {
    setData(piece);
    invalidate(Flag::Data);
}

void ItemGrips::commitData() {
    StrengthenEquipItemRenders::commitData();
    const bool isFilled = data()["item_id"].toBool();
    // The caption is only for the empty slot.
    lblType->setVisible(!isFilled);
    setTouchable(isFilled);
}

void ItemGrips::onSelect() {
    if (!isSelected())
        return;
    // Undoes the selection at once, so that the next tap selects the cell again and opens the tip
    // again.
    setSelected(false);
    const auto piece = data<EquipData>();
    if (!piece || piece->isEmpty() || !isOnStage())
        return;
    const auto takeOut = [this](const Value& shown) {
        // The slot may hold another piece by the time the button is pressed. The tip shows a
        // clone, so its tid can be compared with the current one.
        if (shown["tid"] == data()["tid"])
            dispatch("TakeOut");
    };
    ItemTip::show(piece->clone(), {this, takeOut}, text("smithy_xiechu"));
}

}  // namespace game::smithy
