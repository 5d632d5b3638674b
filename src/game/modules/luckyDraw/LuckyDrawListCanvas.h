// The ten cards. Before a game they show what the player can win. During the game they show their backs, and
// the player turns them over with taps.
#pragma once

#include "engine/time/Tween.h"
#include "game/modules/luckyDraw/LuckyDrawCardItemRenderer.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"

namespace game::luckyDraw {

/// Raises "playerLuckyDraw" {pos} when the player taps the back of a card.
class LuckyDrawListCanvas : public Control {
public:
    /// Shows this state of the lottery. If the cards are being shuffled, waits until the end of the shuffle.
    void setData(Ref<LotteryCardListVO> cards);
    /// Shuffles the cards: they fly to the middle, and are then dealt again with their backs up.
    void animationCards();

protected:
    void initialize() override;
    void draw() override;

private:
    /// Places all cards as they are `seconds` after the start of the shuffle.
    void showShuffleAt(double seconds);
    void endShuffle();
    void onTap(const Event& event);

    Ref<LotteryCardListVO> cards;
    std::vector<Ref<LuckyDrawCardItemRenderer>> cardRenderers;
    /// Contains the glow of all cards.
    Ref<Container> glowLayer;
    Ref<Image> stackGlow;
    Ref<Tween> shuffleTween;
    /// True if the cards have already been shown since the window was opened. Only then do the cards that the
    /// player turns over appear in an animation.
    bool wereCardsShown = false;
};

}  // namespace game::luckyDraw
