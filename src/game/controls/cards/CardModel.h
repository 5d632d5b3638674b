// Every card that the player owns. All screens that show cards follow it:
//
//     CardModel::instance().on("UpdateCard", this, &LanternModel::onCards);
//     void LanternModel::onCards(const Event& event) {
//         for (const auto& card : event.data.records<CardItemData>()) ...     // those that changed
//     }
#pragma once

#include <map>

#include "game/base/Model.h"
#include "game/records/card/CardItemData.h"
#include "kit/ListCollection.h"

namespace game {

/// "UpdateCard" comes once a frame, however many cards have changed, with the list of their records; of one
/// that is gone `num` is 0. "UpdateCardWithoutItem" says that only their order has changed. "CardsRenewed"
/// comes at once whenever the server has told all of them anew. After a lost connection the store asks again
/// by itself; a record lives as long as its card is owned.
class CardModel : public Model {
public:
    /// The model of the feature "main", which is built if need be.
    static CardModel& instance();

    void initialize() override;

    /// By the card's id. Others may change marks of a record, and then call `changed`.
    std::map<int, Ref<CardItemData>> cardMap;
    /// In the order of their ids; copies unless `isClone` is false.
    std::vector<Ref<CardItemData>> getAllCard(bool isClone = true) const;
    static int compareFunc(const CardItemData& a, const CardItemData& b) { return a.id - b.id; }

    int copiesOf(int card) const;
    /// For whoever can't know what the server did with the cards.
    void askAnew();
    /// False after a lost connection or such a doubt, until the cards have come anew.
    bool isCertain() const { return certain; }

    /// Takes over what a reply or a push says of one card: `cid`, `num`, `tid`, `status`.
    void updateCardCallback(const Value& entry);
    void changed(Ref<CardItemData> card);

    /// Ids and counts, from whose digest the server tells whether the client knows all cards.
    std::string md5String() const;

    // What card filters offer: entries with `text` and `quality` or `career`. Each picker gets a list of its
    // own, so that it begins at the first entry.
    static Ref<kit::ListCollection> qualityPickData();
    static Ref<kit::ListCollection> armyCareerPickData();
    static Ref<kit::ListCollection> expCareerPickData();
    static Ref<kit::ListCollection> skillCareerPickData();

private:
    void onCards(const Reply& reply);
    void takeOver(const Value& list);
    void announce();

    bool isLoaded = false;
    bool certain = false;
    std::vector<Ref<CardItemData>> changes;
};

}  // namespace game
