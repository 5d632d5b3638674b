// Keeps the list of the player's equipment for the forge, and sends the requests that change this equipment.
//
// Raises these events:
// - "openEquipResult" when the list has been loaded
// - "strengthenEquipResult" with the piece after a try to strengthen it. If its level is the same as before,
//   the try has failed.
// - "openThroughResult" with {equip, nbreak, dtid} after a breakthrough
// - "strengthenEquipError" when the server has refused to strengthen a piece or to do a breakthrough, or when
//   the reply to a request of the forge is missing or is about another piece
// - "throughRefused" with the server's message when a breakthrough was refused
// - "openInheritResult" with {equip, tid1} after an inheritance
// The events for combining pieces and for buying stones are not in this list, because nothing listens to
// them.
#pragma once

#include "game/base/MirrorModel.h"
#include "game/records/smithy/EquipData.h"
#include "kit/ListCollection.h"

namespace game::smithy {

class SmithyModel : public MirrorModel {
public:
    /// True while the guide for new players teaches the forge. The armour for this lesson is then the first
    /// in the list.
    static inline bool isNewer = false;

    SmithyModel() : MirrorModel("openEquip") {}
    void initialize() override;

    /// Returns the first empty slot in a list, or null if the list is full. `type` is "equip", "material" or
    /// "composite".
    Ref<EquipData> getEmptyItemData(std::string_view type) const;
    /// Returns the number of pieces in the list that are of the same kind and not strengthened.
    int spareCopiesOf(const EquipData& piece) const;

    // The next three lists contain slots, which are created once. After that, only the fields of their
    // records change.

    /// The player's equipment, without the pieces that lie in a panel.
    const Ref<kit::ListCollection> lcStrengthenEquipsCollection = makeSlots(80);
    /// The materials that the player owns. No page shows them.
    const Ref<kit::ListCollection> lcStrengthenMaterialCollection = makeSlots(5);
    /// The equipment for combining pieces. No page requests or shows it.
    const Ref<kit::ListCollection> lcEquipsCollection = makeSlots(100);
    /// The stones that are for sale, as MaterialsData. No page requests or shows them.
    const Ref<kit::ListCollection> lcAllMaterialsCollection = make<kit::ListCollection>();

private:
    static Ref<kit::ListCollection> makeSlots(int count);

    void onOpen(const Reply& reply);
    void onStrengthen(const Reply& reply);
    void onThrough(const Reply& reply);
    void onInherit(const Reply& reply);
    /// Returns whether the model may use the reply: it must have a value and come in the right order. If the
    /// value is missing, writes `logText` to the log and raises "strengthenEquipError".
    bool checkReply(const Reply& reply, std::string_view logText);
    /// Returns the piece in the reply. Its id must be the one that the request held in this field. Otherwise
    /// raises "strengthenEquipError", loads the list again, and returns null.
    Ref<EquipData> pieceOrReload(const Reply& reply, std::string_view field);

    void onOpenComposite(const Reply& reply);
    void onComposite(const Reply& reply);
    void onStoneList(const Reply& reply);
    void onBuyStone(const Reply& reply);
};

}  // namespace game::smithy
