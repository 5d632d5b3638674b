// The player's equipment as the forge lists it, and the requests that change it.
//
// Raises "openEquipResult"; "strengthenEquipResult" (the piece), "openThroughResult" {equip, nbreak, dtid} or
// "strengthenEquipError"; "throughRefused" (the server's words); "openInheritResult" {equip, tid1}.
#pragma once

#include "game/base/MirrorModel.h"
#include "game/records/smithy/EquipData.h"
#include "kit/ListCollection.h"

namespace game::smithy {

class SmithyModel : public MirrorModel {
public:
    static inline bool isNewer = false;

    SmithyModel() : MirrorModel("openEquip") {}
    void initialize() override;

    /// The first empty place of the list of "equip", "material" or "composite"; null when there is none.
    Ref<EquipData> getEmptyItemData(std::string_view type) const;
    /// Pieces of its kind in the forge list that were never strengthened.
    int spareCopiesOf(const EquipData& piece) const;

    // Their records are made once and filled in place.
    const Ref<kit::ListCollection> lcStrengthenEquipsCollection = places(80);
    const Ref<kit::ListCollection> lcStrengthenMaterialCollection = places(5);
    const Ref<kit::ListCollection> lcEquipsCollection = places(100);
    /// MaterialsData
    const Ref<kit::ListCollection> lcAllMaterialsCollection = make<kit::ListCollection>();

private:
    static Ref<kit::ListCollection> places(int count);

    void onOpen(const Reply& reply);
    void onStrengthen(const Reply& reply);
    void onThrough(const Reply& reply);
    void onInherit(const Reply& reply);
    /// In its turn and with a value; one without is logged with these words.
    bool isUsable(const Reply& reply, std::string_view failure);
    /// The piece that a reply brings, if it is the one that the request named in this field. Else the list is
    /// asked for.
    Ref<EquipData> pieceIn(const Reply& reply, std::string_view field);

    void onOpenComposite(const Reply& reply);
    void onComposite(const Reply& reply);
    void onStoneList(const Reply& reply);
    void onBuyStone(const Reply& reply);
};

}  // namespace game::smithy
