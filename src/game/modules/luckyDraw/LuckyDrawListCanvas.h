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
    /// Shows this state. If the cards are being shuffled, the state appears after that.
    void setData(Ref<LotteryCardListVO> cards);
    /// Shuffles the cards: they fly to the middle, and are then dealt again with their backs up.
    void animationCards();

protected:
    void initialize() override;
    void draw() override;

private:
    void showShuffle(double seconds);
    void endShuffle();
    void onTap(const Event& event);

    Ref<LotteryCardListVO> cards;
    std::vector<Ref<LuckyDrawCardItemRenderer>> cardRenderers;
    /// Contains the glow of all cards.
    Ref<Container> lights;
    Ref<Image> stackGlow;
    Ref<Tween> shuffleTween;
    /// Whether the player has seen the current cards. If so, the next card that he turns over is animated.
    bool areCardsSeen = false;
};

}  // namespace game::luckyDraw
