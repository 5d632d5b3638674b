// The ten cards: the ones in the game, face up, until a deal begins; then backs, which a tap turns over.
#pragma once

#include "engine/time/Tween.h"
#include "game/modules/luckyDraw/LuckyDrawCardItemRenderer.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"

namespace game::luckyDraw {

/// Raises "playerLuckyDraw" with the {pos} of a back that was tapped.
class LuckyDrawListCanvas : public Control {
public:
    /// What comes during a shuffle is shown at its end.
    void setData(Ref<LotteryCardListVO> cards);
    /// Gathers the cards, shuffles them and deals their backs.
    void animationCards();

protected:
    void initialize() override;
    void draw() override;

private:
    void pose(double seconds);
    void endShuffle();
    void onTap(const Event& event);

    Ref<LotteryCardListVO> cards;
    std::vector<Ref<LuckyDrawCardItemRenderer>> places;
    /// Of the faces.
    Ref<Container> lights;
    Ref<Image> stackLight;
    Ref<Tween> shuffle;
    /// The player has seen the cards as they lie: what is turned from now on turns before his eyes.
    bool isSeen = false;
};

}  // namespace game::luckyDraw
