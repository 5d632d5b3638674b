// All cards that the player owns. Screens that show these cards listen to this model:
//
//     CardModel::instance().on("UpdateCard", this, &LanternModel::onCards);
//     void LanternModel::onCards(const Event& event) {
//         for (const auto& card : event.data.records<CardItemData>()) ...     // those that changed
//     }
#pragma once

#include <map>

#include "engine/time/Timer.h"
#include "game/base/Model.h"
#include "game/records/card/CardItemData.h"
#include "kit/ListCollection.h"

namespace game {

/// It raises:
/// - "UpdateCard" at most once a frame, with a list of all cards that have changed. A card that the player no
///   longer owns has the `num` 0.
/// - "UpdateCardWithoutItem" if only the order of the cards has changed
/// - "CardsRenewed" when the server has sent the complete list
/// After a lost connection, the model requests the list again. A card is the same object as long as the
/// player owns it.
class CardModel : public Model {
public:
    /// Returns the model of the feature "main". Registers the feature first, if necessary.
    static CardModel& instance();

    void initialize() override;

    /// The cards by id. Other classes can change a mark of a card, such as `isLock`, and must then call
    /// reportChange().
    std::map<int, Ref<CardItemData>> cardMap;
    /// Returns all cards, sorted by id. They are copies unless `isClone` is false.
    std::vector<Ref<CardItemData>> getAllCard(bool isClone = true) const;
    static int compareFunc(const CardItemData& a, const CardItemData& b) { return a.id - b.id; }

    /// Returns how many copies of the card the player owns.
    int copiesOwned(int cardId) const;
    /// Requests the complete list from the server. For features that can't know how the server has changed
    /// the cards.
    void reload();
    /// Returns whether the cards are the same as on the server. False until the complete list has arrived,
    /// and while the list is requested again, for example after a lost connection.
    bool isUpToDate() const { return isUpToDate_; }

    /// Takes one card from a reply or a push. If the player already owns the card, only `num` changes.
    void updateCardCallback(const Value& entry);
    /// Reports the change of a card to all listeners in the next frame.
    void reportChange(Ref<CardItemData> card);

    /// Returns the id and the number of copies of each card as text. The server compares the hash of this
    /// text with its own, and so knows whether the client has the right cards.
    std::string md5String() const;

    // The next four functions return the rows for the drop-down lists that filter cards: objects with `text`,
    // and with `quality` or `career`. Each call creates a new list.
    static Ref<kit::ListCollection> qualityPickData();
    static Ref<kit::ListCollection> armyCareerPickData();
    static Ref<kit::ListCollection> expCareerPickData();
    static Ref<kit::ListCollection> skillCareerPickData();

private:
    void onCards(const Reply& reply);
    void replaceCards(const Value& list);
    void raiseUpdate();

    bool isLoaded = false;
    bool isUpToDate_ = false;
    std::vector<Ref<CardItemData>> changedCards;
    /// Requests the list again after a failure.
    const Ref<Timer> retryTimer = adopt(make<Timer>(
        5000, this, [this] { request("initCard"); }, 1));
};

}  // namespace game
