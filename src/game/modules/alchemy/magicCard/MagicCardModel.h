// Demonizes a card of the tenth grade: turns it into a demon. This costs two other cards, two kinds of demon
// materials, silver and honour.
#pragma once

#include "game/modules/alchemy/parts/TransformModel.h"

namespace game::alchemy {

/// What demonizing one card costs, and the demon that it becomes.
struct DemonRequirements {
    struct Material {
        int item = 0, needed = 0, owned = 0;
    };

    /// The id of the demon.
    int ncid = 0;
    /// A card of the family to which the card in the left slot must belong.
    Ref<CardData> familyExample;
    /// The quality that the card in the right slot must have.
    int quality = 0;
    Material materials[2] = {};
    int silver = 0, honour = 0;
};

/// Raises these events:
/// - "getMagicCardResult" with the main card's id when `requirements` has arrived
/// - "magicCardResult" with the demon's id
/// - "magicCardUnanswered" when the reply was lost, and the client does not know whether there is a demon
class MagicCardModel : public TransformModel {
public:
    MagicCardModel() : TransformModel({.copiesLock = true}) {}
    void initialize() override;

    /// The server's last answer to "getMagicCard". None before the first answer, and after a card has become
    /// a demon.
    std::optional<DemonRequirements> requirements;
    /// Sends the request to demonize a card. `cards` is {cid, scid, mcid}: the ids of the main card, the left
    /// card and the right card.
    void transform(const Value& cards);

    /// The entries of the list for choosing a quality: {text, quality}.
    const Ref<kit::ListCollection>& qualityPickData();
    /// The entries of the list for choosing an army: {text, career}, where `career` is the id of the army.
    const Ref<kit::ListCollection>& careerPickData();

    /// Returns whether the player can still give away a copy of this card. He cannot give away locked and
    /// protected cards, copies in the deck with which he fights, and copies in the other slots of the altar.
    /// `altarCards` contains the ids of the cards in these slots.
    bool isSpare(const CardItemData& card, std::initializer_list<int> altarCards) const;

protected:
    /// Only updates the marks. SelectCardPopup fills the list whenever it opens.
    void onUpdateCard(const Cards&) override { refreshCardFlag(); }

private:
    void onRequirements(const Reply& reply);
    void onDemonized(const Reply& reply);

    Ref<kit::ListCollection> qualities, careers;
};

}  // namespace game::alchemy
