// The protected cards, which the player cannot decompose by mistake. In this model's records of the cards,
// `isLock` means protected. The list is saved on the device, because the server has no command that receives
// it.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

class CardProtectModel : public CardPickModel {
public:
    CardProtectModel() : CardPickModel({.copiesStatus = true}) {}

    /// The protected cards. A card that becomes protected is added at the end.
    const Ref<kit::ListCollection> kitCardCollection = make<kit::ListCollection>();

    void initialize() override;
    bool isProtected(int id) const;
    /// Returns the ids of the protected cards, such as "11,7,205".
    std::string protectedIds() const;
    /// Call this when a card has become another card. If the old card is protected, also protects the new
    /// one.
    void onCardTransformed(int oldCard, int newCard);
    /// Protects a card.
    void addCardToKit(const Ref<CardItemData>& card);
    /// Ends the protection of a card. `protectedCard` is its entry in `kitCardCollection`.
    void removeCardFromKit(const Ref<CardItemData>& protectedCard);
    /// Updates both lists when the window opens:
    /// - removes the protected cards that the player no longer owns,
    /// - takes the server's list of protected cards if a new one has arrived,
    /// - marks the cards of the deck, and filters the player's cards again.
    void refresh();

protected:
    bool passesFilter(const CardItemData& card) const override;
    void sortCard(Cards&) const override {}
    void onUpdateCard(const Cards& changedCards) override;

private:
    void removeCardsNoLongerOwned();
    void updateCopyCounts();
    /// Takes the server's list of protected cards, if a new one has arrived.
    void updateKitCardList();
    /// Marks the cards that are in the deck.
    void setUsingCardState();
};

}  // namespace game::alchemy
