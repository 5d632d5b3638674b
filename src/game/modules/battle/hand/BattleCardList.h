// The player's hand at the bottom of a battle, with the deck and the graveyard. It follows the server: a card
// that the player plays stays in the hand until the battle shows it on the board.
#pragma once

#include "engine/text/Text.h"
#include "game/modules/battle/hand/BattleCard.h"

namespace game {
struct BattleStatusData;
}

namespace game::battle {

/// Raises "SelectedCard" with a BattleCardData when the player begins to drag a card, "UnselectedCard" when
/// he doesn't drop it on a cell, and "ShowDeadCardList" when he taps the graveyard.
class BattleCardList : public Control {
public:
    static constexpr int MAX_CARDS = 6;

    BattleCardList();

    /// Adds the cards that are new, and updates the rounds of all cards and the size of the deck.
    virtual void updateStatus(const BattleStatusData& status);
    /// Removes the cards that `status` doesn't list, but only if it lists fewer cards than the hand has.
    void checkCardStatus(const BattleStatusData& status);
    /// Adds a card, which flies in from the deck. Does nothing if the hand is full.
    virtual void addCard(Ref<BattleCardData> card);
    void addCard(int id, int tid, int round);
    void removeCard(int tid);
    void removeAllCard();
    /// The next two functions return null if there is no such card in the hand.
    BattleCard* getCardByTID(int tid) const;
    BattleCard* getCardByIndex(int index) const;
    int cardCount() const { return static_cast<int>(cards.size()); }

    void updateCardFlicker();
    /// Call this at the end of the player's turn. The cards that he could have played, but did not, must wait
    /// again, for half of their rounds.
    void reset();

    /// In a locked hand, no card can be dragged. If a finger still rests on a card when the lock ends, the
    /// drag begins then.
    bool isLock() const { return isLock_; }
    void setLock(bool isLocked);
    /// The number of cards that are still in the deck.
    int leftCard() const { return leftCard_; }
    void setLeftCard(int count);

protected:
    /// `pilesX` is the x of the deck and the graveyard.
    explicit BattleCardList(double pilesX);

private:
    void addBackground();
    void addPiles(double x);
    void playArrival(BattleCard& card, int index);
    void onCardTouch(Event& event);
    /// Begins to drag the touched card, if it can be played and the hand isn't locked.
    void tryDrag();

    std::vector<Ref<BattleCard>> cards;
    /// The last touch that began on a card.
    Weak<Touch> finger;
    /// The card on which `finger` began.
    Weak<BattleCard> touchedCard;
    bool isDragging = false;
    bool isLock_ = false;
    int leftCard_ = 0;
    Ref<Image> deck;
    Ref<Text> deckCount;
};

}  // namespace game::battle
