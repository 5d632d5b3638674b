// The base class of the models that list the player's cards, so that he can choose some of them. The list
// contains the cards that pass a filter. The model has its own record of each card (see CardMirror.h), so
// that it can change the marks of the cards.
#pragma once

#include <optional>

#include "game/base/Model.h"
#include "game/controls/cards/CardFilter.h"
#include "game/controls/cards/CardMirror.h"
#include "kit/ListCollection.h"

namespace game::alchemy {

/// Returns the experience for decomposing one copy of this card, or 0 if the table of upgrades has no entry
/// for it.
int decomposeExpOf(int card);
/// Returns the id of the same card in the next grade, or 0 if the card cannot be upgraded.
int nextGradeOf(int card);

class CardPickModel : public Model {
public:
    using Cards = CardMirror::Cards;

    void initialize() override;

    const Cards& allCard() const { return mirror->cards(); }
    /// Returns the model's record of the card with this id, or null if the player does not own the card.
    Ref<CardItemData> getPickItemDataByID(int id) const { return mirror->find(id); }

    const Ref<kit::ListCollection> pickCardCollection = make<kit::ListCollection>();
    /// Sets the filter, and builds the list again if the filter has changed.
    void pickCardSet(const CardFilter& newFilter);
    /// Marks the cards in the deck with which the player fights, and removes this mark from all other cards.
    void refreshCardFlag();

protected:
    explicit CardPickModel(MirrorRules rules) : rules(std::move(rules)) {}

    virtual bool passesFilter(const CardItemData& card) const { return filter.accepts(card); }
    virtual void sortCard(Cards& cards) const { sortCards(cards); }
    /// Is called with the cards that have changed, at most once a frame. This base version adds new cards at
    /// the end of the list, even if the filter excludes them. It removes the cards that the player no longer
    /// owns.
    virtual void onUpdateCard(const Cards& changedCards);
    void rebuildList();
    /// Changes a mark of one card, and updates its cell in the list.
    void setMark(const Ref<CardItemData>& card, bool CardItemData::*field, bool value);

    CardFilter filter;

private:
    void onMirrorChange(const Event& event);

    const MirrorRules rules;
    Ref<CardMirror> mirror;
    /// The cards that the model already had at its last change. All others are new.
    Cards previousCards;
};

}  // namespace game::alchemy
