// The player's hand along the bottom of a battle, with the deck and the graveyard. It shows what the server
// reports: a played card leaves only when the battle plays it.
#pragma once

#include "engine/text/Text.h"
#include "game/modules/battle/hand/BattleCard.h"

namespace game {
struct BattleStatusData;
}

namespace game::battle {

/// Raises "SelectedCard" with the BattleCardData that a finger begins to carry, "UnselectedCard" when it was
/// not dropped on a cell, and "ShowDeadCardList".
class BattleCardList : public Control {
public:
    static constexpr int MOST_CARDS = 6;

    BattleCardList();

    /// Adds the cards that are new, and takes over waiting rounds and the size of the deck.
    virtual void updateStatus(const BattleStatusData& status);
    /// Drops the cards that it does not list, if it lists fewer than are held.
    void checkCardStatus(const BattleStatusData& status);
    /// Flies in from the deck. A full hand ignores it.
    virtual void addCard(Ref<BattleCardData> card);
    void addCard(int id, int tid, int round);
    void removeCard(int tid);
    void removeAllCard();
    /// Null for a card that is not held.
    BattleCard* getCardByTID(int tid) const;
    BattleCard* getCardByIndex(int index) const;
    int cardCount() const { return static_cast<int>(cards.size()); }

    void updateCardFlicker();
    /// The turn is over: cards that were ready and not played wait half their time again.
    void reset();

    /// No card of a locked hand can be carried. A finger that waits on one carries it once the lock opens.
    bool isLock() const { return locked; }
    void setLock(bool isLocked);
    int leftCard() const { return deckSize; }
    void setLeftCard(int count);

protected:
    /// Deck and graveyard stand this far from the left.
    explicit BattleCardList(double pilesX);

private:
    void addStrip();
    void addPiles(double x);
    void flyIn(BattleCard& card, int index);
    void onCardTouch(Event& event);
    /// The touched card, if it may leave the hand now.
    void carry();

    std::vector<Ref<BattleCard>> cards;
    /// The last finger that came down on a card, and that card.
    Weak<Touch> finger;
    Weak<BattleCard> touched;
    bool isCarrying = false;
    bool locked = false;
    int deckSize = 0;
    Ref<Image> deck;
    Ref<Text> deckCount;
};

}  // namespace game::battle
