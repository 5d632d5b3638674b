// The base class of the models whose request turns one copy of a card into another card. The decks and the
// list of protected cards must then replace the card, too. If the reply is lost, the model compares the
// numbers of both cards before and after to find out whether the server has changed the card.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

class TransformModel : public CardPickModel {
public:
    void initialize() override;

protected:
    using CardPickModel::CardPickModel;

    /// Sends the request for the card `cid` in `data`. `newCard` is the id of the card that it will become.
    void requestTransform(std::string_view service, const Value& data, int newCard);
    /// Must be called for every reply. `newCard` is the id of the card that the old one has become, or 0 if
    /// the reply does not contain it.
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
