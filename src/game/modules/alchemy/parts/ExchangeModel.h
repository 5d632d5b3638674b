// The base of the models whose request makes one copy of a card another card. The decks follow, and the list of
// protected cards: by the server's word, or when none has come, by the cards themselves once they are known anew.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

class ExchangeModel : public CardPickModel {
public:
    void initialize() override;

protected:
    using CardPickModel::CardPickModel;

    /// Sends the request for the card `cid`, which is to become `to`.
    void exchange(std::string_view service, const Value& data, int to);
    /// For every reply. `to` is what the card has become, 0 if the reply does not say.
    void follow(const Reply& reply, int to);

private:
    struct Exchange {
        Value request;
        int to = 0;
        /// What he held of both before.
        int copiesOfCard = 0, copiesOfSuccessor = 0;
        bool isUnanswered = false;

        bool isDone() const;
    };

    void onCardsRenewed();

    std::vector<Exchange> underway;
};

}  // namespace game::alchemy
