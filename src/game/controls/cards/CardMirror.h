// Copies of the player's cards for one screen. The screen can change their marks, such as `enabled`, without
// changing the player's cards. When a card changes in CardModel, its copy changes, too.
//
//     cards = make<CardMirror>(MirrorRules{.copiesLock = true});
//     cards->on("change", this, &DecomposeModel::onCards);
#pragma once

#include "game/records/card/CardItemData.h"
#include "game/utils/Basics.h"

namespace game {

/// Says which cards are copied, and which changes the copies follow. They always follow changes of `num` and
/// `tid`.
struct MirrorRules {
    /// Follows changes of `status`, which marks new cards.
    bool copiesStatus = false;
    /// Follows changes of `isLock`.
    bool copiesLock = false;
    /// Adds new cards at the end. Otherwise, the copies are sorted by id.
    bool appendsNewCards = false;
    /// Returns whether a card is copied. Without this function, all cards are.
    std::function<bool(const CardItemData&)> accepts = {};
};

/// Raises "change" with a list of the copies that have changed, have been added or have been removed; a
/// removed copy has the `num` 0. The list is empty if the player has only changed the order of his cards.
class CardMirror : public Object {
public:
    using Cards = std::vector<Ref<CardItemData>>;

    explicit CardMirror(MirrorRules rules = {});

    /// All copies. A copy is the same object as long as the player owns the card.
    const Cards& cards() const { return cards_; }
    /// Returns the copy, or null if the card is not copied.
    Ref<CardItemData> find(int id) const;

private:
    void onCards(const Event& event);
    /// Updates, adds or removes the copy of this card, because the card has changed. Returns the copy, or
    /// null if the card is not copied.
    Ref<CardItemData> updateCopy(const CardItemData& card);
    /// Adds a copy of the card. Returns the copy, or null if the player doesn't own the card any more, or if
    /// the rules don't accept it.
    Ref<CardItemData> addCopy(const CardItemData& card);

    const MirrorRules rules;
    Cards cards_;
};

}  // namespace game
