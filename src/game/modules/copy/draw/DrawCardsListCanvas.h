// One player's row of reward cards: six cards that are first shown, and then shuffled face down. The player
// turns some of them over. In the end the row turns over all others.
//
// It raises:
// - "startDrawCards" when the player can begin to turn over cards
// - "playerDrawCard" with the slot of the card that he wants to turn over
// - "drawCardSuccess" with the name of the player who has won a card
// - "drawCardsEnd" when all cards have been turned over
#pragma once

#include <array>
#include <optional>
#include <set>

#include "game/modules/copy/draw/LuckyCommonItemRenderer.h"
#include "game/records/copy/CardRollVO.h"
#include "game/records/room/RoomAction.h"

namespace game::copy {

class DrawCardsListCanvas : public Control {
public:
    /// The user's own row is below the row of his partner. He can only turn over the cards of his own row.
    enum class RowOwner { User, Partner };

    explicit DrawCardsListCanvas(RowOwner rowOwner) : rowOwner(rowOwner) {}

    /// Shows new cards, all face up. The animations of the previous cards end at once.
    void listData(std::vector<Ref<UnitRollVO>> entries);
    /// Turns the cards face down and shuffles them.
    void animationCards();
    /// Turns over the card that the server has reported.
    void drawCard(const RoomAction& action);
    /// Lets the player tap this card again, because it was not turned over.
    void allowRetry(int slot);
    /// Shows this price on all cards that are still face down.
    void setGoldDrawCard(int price);
    /// Call this when the time is over. The row then turns over all other cards: first those that a player
    /// wins without a tap, and a few seconds later the rest. `roomId` decides in which slots the won cards
    /// appear.
    void autoDrawCards(int roomId);

    /// The rewards that have not been turned over yet.
    const std::vector<Ref<UnitRollVO>>& entries() const { return entries_; }
    LuckyCommonItemRenderer& cell(int slot) const { return *cards.at(slot); }

protected:
    void initialize() override;

private:
    enum class Phase { Showing, Flipping, Closing, Ended };

    void beginFlipping();
    void reveal(std::size_t entryIndex, int slot, const std::string& winner, int amount);
    void revealRest();
    void onTap(int slot);
    void onFlipAnswered();
    int priceOn(int slot) const;

    const RowOwner rowOwner;
    std::array<Ref<LuckyCommonItemRenderer>, CardRollVO::CARDS_PER_ROW> cards;
    std::vector<Ref<UnitRollVO>> entries_;
    std::set<int> revealedSlots, requestedSlots;
    /// True while the client waits for the server's answer to a tap.
    bool isFlipPending = false;
    /// The card that the player has tapped while the client was waiting.
    std::optional<int> nextSlot;
    /// The price that the player saw on this card.
    int priceOfNext = 0;
    Phase phase = Phase::Showing;
    /// The call that turns over the remaining cards. It is cancelled when the row gets new cards.
    Ref<DelayedCall> pendingReveal;
    /// The seconds for which the remaining cards still wait for an answer from the server.
    int remainingWaitSeconds = 0;
    /// The animations that shuffle the cards. They are cancelled when the row gets new cards.
    std::vector<Ref<Tween>> shuffleTweens;
};

}  // namespace game::copy
