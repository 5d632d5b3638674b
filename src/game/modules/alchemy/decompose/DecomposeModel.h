// The six slots of cards to dissolve, and the pool of experience that they flow into.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"
#include "game/records/alchemy/AlchemyRecords.h"

namespace game::alchemy {

/// Raises "openDecomposeResult" with the pool, "UpdateCountFillExp" when the slots have changed, and
/// "CardExpDispelResult" with the gain or else "DecomposeRefused".
class DecomposeModel : public CardPickModel {
public:
    static constexpr int maxMaterial = 6;
    /// The pool, as the server told it last.
    static inline int nowEvoExp = 0;

    DecomposeModel() : CardPickModel({.status = true, .lock = true, .appends = true}) {}
    void initialize() override;

    /// The slots, first one first.
    const Ref<kit::ListCollection> allItemCollection = make<kit::ListCollection>();
    /// What the cards in the slots would give.
    int countFillExp() const;
    /// "12,1|35,3"
    std::string getMateralString() const;

    /// How many copies may go, by hand or at a stroke: none of a locked or protected card, and none that the
    /// deck needs.
    static int copiesFree(const CardItemData& card);
    /// The key of the text that says why no further copy can go in; empty when one can.
    std::string_view objectionTo(const CardItemData& card, bool isBatch) const;
    /// One more copy, or all of them. Nothing happens when other cards fill all slots.
    void addCardToDecompose(const Ref<CardItemData>& card, bool isBatch);
    void removeMaterialCard(int index);
    void cleanAllMaterialCards();
    /// Sends what lies in the slots, if anything does.
    void dissolve();

    /// For any reply of the alchemy. When it is a refusal, or never came, cards, deck and pool may be others than the
    /// pages show: they are asked for again.
    static void askAgainAfter(const Reply& reply);

protected:
    void onUpdateCard(const Cards& touched) override;

private:
    void onPool(const Reply& reply);
    void onDissolved(const Reply& reply);
    /// Null for an empty slot.
    Ref<CardItemData> cardIn(int slot) const;
    /// -1 when there is none; 0 finds the first empty one.
    int slotOf(int id) const;
    /// So many copies lie in the slot from now on.
    void fill(int slot, int id, int copies);
    void trimSlots();
};

}  // namespace game::alchemy
