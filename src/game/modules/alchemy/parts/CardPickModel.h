// The base of the models that offer the player's cards in a list: copies of their own, on which they set their
// marks, and those of them that pass a filter.
#pragma once

#include <optional>

#include "game/base/Model.h"
#include "game/controls/cards/CardFilter.h"
#include "game/controls/cards/CardMirror.h"
#include "kit/ListCollection.h"

namespace game::alchemy {

/// What one copy is worth when it is dissolved; 0 for a card that the table of steps lacks.
int worthOf(int card);
/// The card of the next grade, or 0.
int nextGradeOf(int card);

class CardPickModel : public Model {
public:
    using Cards = CardMirror::Cards;

    void initialize() override;

    const Cards& allCard() const { return mirror->cards(); }
    /// Null for a card that the player does not hold.
    Ref<CardItemData> getPickItemDataByID(int id) const { return mirror->find(id); }

    const Ref<kit::ListCollection> pickCardCollection = make<kit::ListCollection>();
    /// Builds the list anew, unless it was built by the same filter.
    void pickCardSet(const CardFilter& wanted);
    /// Marks the cards of the deck in use.
    void refreshCardFlag();

protected:
    explicit CardPickModel(MirrorRules rules) : rules(std::move(rules)) {}

    virtual bool isOffered(const CardItemData& card) const { return filter.accepts(card); }
    virtual void sortCard(Cards& cards) const { sortCards(cards); }
    /// Once a frame at most, with the copies that have changed, come or gone. A new card joins the list at its
    /// end, whatever the filter, so that nothing moves under the finger.
    virtual void onUpdateCard(const Cards& touched);
    void rebuild();
    /// Sets a mark of one copy, and has its cell drawn anew.
    void mark(const Ref<CardItemData>& card, bool CardItemData::*field, bool value);

    CardFilter filter;

private:
    void onMirror(const Event& event);

    const MirrorRules rules;
    Ref<CardMirror> mirror;
    /// The copies as they were before the last change.
    Cards known;
};

}  // namespace game::alchemy
