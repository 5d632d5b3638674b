// Which cards the player has protected. On its copies `isLock` is that mark. The device remembers them, since the
// server has no command that takes the list.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

class CardProtectModel : public CardPickModel {
public:
    CardProtectModel() : CardPickModel({.status = true}) {}

    /// In the order in which they were added.
    const Ref<kit::ListCollection> kitCardCollection = make<kit::ListCollection>();

    void initialize() override;
    bool isProtected(int id) const;
    /// "11,7,205"
    std::string protectedIds() const;
    /// What a protected card has become is protected, too.
    void onExchanged(int from, int to);
    void addCardToKit(const Ref<CardItemData>& card);
    void removeCardFromKit(const Ref<CardItemData>& entry);
    /// Takes over the server's list if a new one has come, marks the cards of the deck, and filters anew.
    void refresh();

protected:
    bool isOffered(const CardItemData& card) const override;
    void sortCard(Cards&) const override {}
    void onUpdateCard(const Cards& touched) override;

private:
    void dropGone();
    void recount();
    void updateKitCardList();
    void setUsingCardState();
};

}  // namespace game::alchemy
