// A card in the hand. It shows the number of rounds until it can be played. In the player's turn, it flickers
// if it can be played now.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/battle/BattleCardData.h"

namespace game::battle {

/// Its data is a BattleCardData. The hand handles its touches.
class BattleCard : public BaseCardItemRenderer {
public:
    /// A drag with this format carries the card's data.
    static constexpr const char* DRAG_FORMAT = "BattleCard";

    Ref<BattleCardData> card() const { return data<BattleCardData>(); }
    bool isReady() const { return card() && card()->round <= 0; }
    /// Changes the number of rounds until the card can be played, in its data and on the screen.
    void setRound(int round);
    /// Returns the picture without its frame, for the flight to the board.
    Ref<Texture> cardTexture();

    void drag(Touch& touch);
    void updateFlicker();
    void hideFlicker();
    /// Enlarges the number of rounds for a moment, in this colour.
    void zoom(Colour colour);

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event&) override {}

private:
    void showFlicker(bool isShown);
    void centreRounds();
    void showRounds(Colour colour);

    Ref<FrameClip> flicker;
    Ref<Tween> zoomTween;
    /// The area of the number of rounds at its normal size.
    Rect roundsArea;
};

}  // namespace game::battle
