// A screen's own copies of the player's cards, on which it may set its marks. They follow the card store.
//
//     cards = make<CardMirror>(MirrorRules{.lock = true});
//     cards->on("change", this, &DecomposeModel::onCards);
#pragma once

#include "game/base/Basics.h"
#include "game/records/card/CardItemData.h"

namespace game {

/// What a mirror takes over beside the count.
struct MirrorRules {
    /// The mark "new".
    bool status = false;
    bool lock = false;
    /// New cards join at the end, not in the order of ids.
    bool appends = false;
    /// Which cards it holds; without it, all.
    std::function<bool(const CardItemData&)> keeps = {};
};

/// Raises "change" at most once a frame, with the list of the copies that have changed, come or gone; of one
/// that is gone `num` is 0. The list is empty when only the player's order of cards has changed.
class CardMirror : public Object {
public:
    using Cards = std::vector<Ref<CardItemData>>;

    explicit CardMirror(MirrorRules rules = {});

    /// A copy stays the same object for as long as its card is owned.
    const Cards& cards() const { return copies; }
    /// Null for a card that it does not hold.
    Ref<CardItemData> find(int id) const;

private:
    void onCards(const Event& event);
    /// The copy that was touched, or null.
    Ref<CardItemData> takeOver(const CardItemData& card);
    Ref<CardItemData> join(const CardItemData& card);

    const MirrorRules rules;
    Cards copies;
};

}  // namespace game
