// The six slots for cards that the player wants to decompose, and the pool of card experience that he gets
// from them.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"
#include "game/records/alchemy/AlchemyRecords.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

/// Raises "openDecomposeResult" with the experience in the pool, and "UpdateCountFillExp" when the slots have
/// changed. After a request to decompose, it raises "CardExpDispelResult" with the gained experience, or
/// "DecomposeRefused".
class DecomposeModel : public CardPickModel {
public:
    static constexpr int maxMaterial = MAX_DECOMPOSED_CARDS;
    /// The experience in the pool: the last number that the server has sent, and what fast decompositions
    /// have brought since then.
    static inline int nowEvoExp = 0;

    DecomposeModel() : CardPickModel({.copiesStatus = true, .copiesLock = true, .appendsNewCards = true}) {}
    void initialize() override;

    /// The slots, in their order on the screen. Each entry is an EvolutionCardVO.
    const Ref<kit::ListCollection> allItemCollection = make<kit::ListCollection>();
    /// Returns the experience that the player will get for the cards in the slots.
    int countFillExp() const;
    /// Returns the ids and numbers of copies of the cards in the slots, such as "12,1|35,3".
    std::string getMateralString() const;

    /// Returns whether the player has protected this card. Then no page of the alchemy window may use it up.
    static bool isProtected(int card);
    /// Returns how many copies of this card the player can decompose. He must keep locked and protected
    /// cards, and the copies in the deck with which he fights. Does not check whether it is a material card.
    static int decomposableCopiesOf(const CardItemData& card);
    /// Returns the key of the text that says why a tap on this card cannot put more copies into the slots, or
    /// "" if it can.
    std::string_view refusalKeyFor(const CardItemData& card, bool isBatch) const;
    /// Moves the cards that can be decomposed to the front of the list.
    void putDecomposableFirst();
    /// Puts one more copy of the card into a slot, or with `isBatch` all copies that can be decomposed. Does
    /// nothing if all slots contain other cards.
    void addCardToDecompose(const Ref<CardItemData>& card, bool isBatch);
    void removeMaterialCard(int index);
    void cleanAllMaterialCards();
    /// Sends the request to decompose the cards in the slots. Does nothing if the slots are empty.
    void decompose();

    /// Call this with the reply to each request that changes the player's cards. If the request has failed,
    /// loads the cards, the deck and the pool again, because they may be out of date. Does nothing if there
    /// is no connection.
    static void reloadAfterFailure(const Reply& reply);

protected:
    void onUpdateCard(const Cards& changedCards) override;

private:
    void onPoolLoaded(const Reply& reply);
    void onDecomposed(const Reply& reply);
    /// Returns the card in this slot, or null if the slot is empty.
    Ref<CardItemData> cardIn(int slot) const;
    /// Returns the slot that contains this card, or -1. With the id 0, returns the first empty slot, or -1.
    int slotOf(int id) const;
    /// Puts this number of copies of the card into the slot, instead of the previous number. If fewer can be
    /// decomposed, puts in only these. 0 copies empty the slot.
    void setSlot(int slot, int id, int copies);
    void trimSlots();
};

}  // namespace game::alchemy
