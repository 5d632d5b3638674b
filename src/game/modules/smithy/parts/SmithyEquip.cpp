/*
 * Lets the player pick a piece of equipment and hands it to the panel of the page. The chosen slot
 * travels in an Equip message and stays filled until the panel's answer reaches onMessage, which
 * empties it. A piece that comes back is copied into a free slot of the model, and the panel is
 * then told to let go of it. Slots are changed in place, so each change is followed by
 * pieces->update.
 */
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
    lstEquips->on(ControlsEvent::DOUBLE_TAP, this, [this](Event& event) { putIntoPanel(event.data); });
    on("addedToStage", this, [this] { lstEquips->scrollToPage(0, 0.4); });
}

void SmithyEquip::onStrengthenData() {
    if (!lstEquips)
        return;
    // Clear drops the panels' pieces without returning them to a slot, because the reloaded list
    // replaces the old contents.
    sendToPanel(ToStrengthenPanel::Clear);
    sendToPanel(ToInheritPanel::Clear);
    lstEquips->setDataProvider(pieces);
}

// The tip gets a copy of the piece. The slot may contain another piece when the player taps the button of the
// tip.
void SmithyEquip::onSelect() {
    const auto piece = lstEquips->selectedItem<EquipData>();
    lstEquips->clearSelection();
    if (!piece || piece->isEmpty() || !isOnStage())
        return;
    ItemTip::show(piece->clone(), {this, &SmithyEquip::putIntoPanel}, text("smithy_fangru"));
    dispatch("GuideSelectItem");
}

Ref<EquipData> SmithyEquip::slotOf(const Value& tid) const {
    for (const Value& slot : pieces->items())
        if (tid.toBool() && slot["tid"].toInt() == tid.toInt())
            return slot.as<EquipData>();
    return nullptr;
}

// Both a double tap and the button of the tip end here. The tip passes a clone, so the live slot
// is looked up by its tid; if the piece has left the list meanwhile, nothing happens.
void SmithyEquip::putIntoPanel(const Value& piece) {
    const auto slot = slotOf(piece["tid"]);
    if (!slot || slot->item_type == OwnedItem::FORGING_MATERIAL)
        return;
    log("放入装备！");
    // Each page listens to only one of these two events, so just its own panel receives the slot.
    sendToPanel(ToStrengthenPanel::Equip, slot);
    sendToPanel(ToInheritPanel::Equip, slot);
    dispatch("GuideAddItem");
}

void SmithyEquip::onMessage(Event& event) {
    const Value data = event.data["data"];
    const auto piece = data.as<EquipData>();
    switch (codeOf<ToGrid>(event.data)) {
        case ToGrid::TakenByPanel:
        case ToGrid::TakenAsTarget:
            return clearSlot(piece);
        case ToGrid::PieceReturned:
            // The same object is cleared here and then sent on, so the panels must rely on the
            // code of the message and not on its data.
            takeBack(*piece);
            sendToPanel(ToStrengthenPanel::TakenBack, piece);
            return sendToPanel(ToInheritPanel::SourceTakenBack, piece);
        case ToGrid::TargetReturned:
            takeBack(*piece);
            return sendToPanel(ToInheritPanel::TargetTakenBack, piece);
        case ToGrid::Delete:
            // Delete carries a tid instead of a piece. If no slot has it, clearSlot receives null
            // and does nothing.
            return clearSlot(slotOf(data));
        case ToGrid::FindSpareCopy:
            return checkForSpareCopy(*piece);
    }
}

// The copy must come before clear(), because the piece is the panel's own object and loses its
// contents here.
void SmithyEquip::takeBack(EquipData& piece) {
    if (const auto slot = model->getEmptyItemData("equip")) {
        slot->copy(&piece);
        pieces->update(slot);
    }
    piece.clear();
}

void SmithyEquip::clearSlot(const Ref<EquipData>& slot) {
    if (!slot)
        return;
    slot->clear();
    pieces->update(slot);
}

// The panel waits for one of two answers: with one copy or more it requests the breakthrough
// without gold, and with 0 it ends the automatic strengthening.
void SmithyEquip::checkForSpareCopy(const EquipData& piece) {
    if (model->spareCopiesOf(piece) > 0)
        return sendToPanel(ToStrengthenPanel::SpareCopyFound);
    CustomAlert::show(text("smithy_toposhibai"));
    sendToPanel(ToStrengthenPanel::NoSpareCopy);
}

}  // namespace game::smithy
