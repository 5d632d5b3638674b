// The base class of the models whose request turns one copy of a card into another card. When the server has
// done this, the model replaces the old card in the player's decks, and protects the new card if the old one
// was protected.
//
// If the reply is lost, the model waits until the player's cards are loaded again. Then it compares how many
// copies of both cards he owned before and owns now. This shows whether the server has changed the card.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

class TransformModel : public CardPickModel {
public:
    void initialize() override;

protected:
    using CardPickModel::CardPickModel;

    /// Sends the request for the card `cid` in `data`. `newCard` is the id of the card that it will become.
    /// Does nothing while an earlier request of this service waits for its reply.
    void requestTransform(std::string_view service, const Value& data, int newCard);
    /// Call this for every reply. `newCard` is the id of the card that the old one has become, or 0 if the
    /// reply does not contain it. Also call DecomposeModel::reloadAfterFailure(), which loads the player's
    /// cards again if the reply was lost.
    void handleTransformReply(const Reply& reply, int newCard);

private:
    struct PendingTransform {
        Value request;
        int newCard = 0;
        /// How many copies of both cards the player owned before the request.
        int copiesOfOldCard = 0, copiesOfNewCard = 0;
        bool isUnanswered = false;

        bool hasHappened() const;
    };

    void onCardsRenewed();

    std::vector<PendingTransform> pendingTransforms;
};

}  // namespace game::alchemy
