// One player's row of the draw: six cards that are shown, shuffled, flipped, and at last all turned over.
//
// It raises "startDrawCards" when the cards lie ready, "playerDrawCard" with the slot that the player has
// tapped, "drawCardSuccess" with the name of whoever has won a card, and "drawCardsEnd".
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
    /// The player's own row lies below his partner's, and only its cards can be flipped.
    enum class Whose { Own, Partners };

    explicit DrawCardsListCanvas(Whose whose) : whose(whose) {}

    /// Begins a draw with the cards face up. Nothing is left of the last one.
    void listData(std::vector<Ref<UnitRollVO>> entries);
    void animationCards();
    /// Shows a flip that the server has told of.
    void drawCard(const RoomAction& action);
    /// The flip of this card came to nothing: it can be tapped again, while there is time.
    void reopen(int slot);
    void setGoldDrawCard(int price);
    /// The time is up: lays out what is still due, in an order that the room's number picks, and then the rest.
    void autoDrawCards(int roomId);

    /// What has not been turned over yet.
    const std::vector<Ref<UnitRollVO>>& entries() const { return left; }
    LuckyCommonItemRenderer& cell(int slot) const { return *cards.at(slot); }

protected:
    void initialize() override;

private:
    enum class Phase { Showing, Flipping, Closing, Ended };

    void deal();
    void reveal(std::size_t entry, int slot, const std::string& winner, int amount);
    void revealRest();
    void onTap(int slot);
    void onAnswered();
    int priceOn(int slot) const;

    const Whose whose;
    std::array<Ref<LuckyCommonItemRenderer>, CardRollVO::SLOTS> cards;
    std::vector<Ref<UnitRollVO>> left;
    std::set<int> taken, tapped;
    /// A flip is on its way, and the card that was tapped meanwhile waits for its answer.
    bool isAsking = false;
    std::optional<int> next;
    int priceOfNext = 0;
    Phase phase = Phase::Showing;
    // What is still to come of this draw, and must not act on the next.
    Ref<DelayedCall> lastTurn;
    /// So many seconds the last cards wait for an answer.
    int patience = 0;
    std::vector<Ref<Tween>> glides;
};

}  // namespace game::copy
