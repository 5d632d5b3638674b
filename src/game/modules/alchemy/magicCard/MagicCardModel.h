// Turns a card of the tenth grade into a demon, for two further cards, two materials, silver and honour.
#pragma once

#include "game/modules/alchemy/parts/ExchangeModel.h"

namespace game::alchemy {

/// What the server asks for one card. Made only from a reply that holds all of it.
struct DemonNeeds {
    struct Material {
        int item = 0, needed = 0, held = 0;
    };

    /// What the card becomes.
    int ncid = 0;
    /// Stands for the family that the left card must be of.
    Ref<CardData> family;
    /// The level of the right card.
    int quality = 0;
    Material materials[2] = {};
    int silver = 0, honour = 0;
};

/// Raises "getMagicCardResult" when `needs` has come, "magicCardResult" with the new card's id, and
/// "magicCardUnanswered" when nobody knows whether there is one.
class MagicCardModel : public ExchangeModel {
public:
    MagicCardModel() : ExchangeModel({.lock = true}) {}
    void initialize() override;

    std::optional<DemonNeeds> needs;
    /// {cid, scid, mcid}: the card, and those that lie to its left and right.
    void transform(const Value& cards);

    /// Entries with `text` and `quality`, or `text` and `career`.
    const Ref<kit::ListCollection>& qualityPickData();
    const Ref<kit::ListCollection>& careerPickData();

    /// Whether a copy can be given away beside those that lie on the altar: what the deck in use needs and what
    /// is locked stays.
    bool isSpare(const CardItemData& card, std::initializer_list<int> onAltar) const;

protected:
    /// The picker builds its list whenever it opens, and keeps it until then.
    void onUpdateCard(const Cards&) override { refreshCardFlag(); }

private:
    void onNeeds(const Reply& reply);
    void onDone(const Reply& reply);

    Ref<kit::ListCollection> qualities, careers;
};

}  // namespace game::alchemy
