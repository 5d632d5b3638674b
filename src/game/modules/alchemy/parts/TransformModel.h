// The base class of the models whose request turns one copy of a card into another card. Then the decks must
// contain the new card, and if the old card is protected, the new one must be protected, too. If the reply is
// lost, the model waits until the player's cards are loaded again, and compares how many copies of both cards
// he had before and has now. So it finds out whether the server has changed the card.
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
    /// Must be called for every reply. `newCard` is the id of the card that the old one has become, or 0 if
    /// the reply does not contain it. If the reply was lost, the derived class must load the player's cards
    /// again, for example with DecomposeModel::reloadAfterFailure().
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
