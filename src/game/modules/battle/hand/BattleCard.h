// A card in the hand: its face, the rounds it still waits, and a flicker when it can be played.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/battle/BattleCardData.h"

namespace game::battle {

/// Its data is a BattleCardData. The hand decides what a finger does to it.
class BattleCard : public BaseCardItemRenderer {
public:
    /// The format under which a drag carries the card's record.
    static constexpr const char* DRAG_FORMAT = "BattleCard";

    Ref<BattleCardData> card() const { return data<BattleCardData>(); }
    bool isReady() const { return card() && card()->round <= 0; }
    /// Writes the rounds that it still waits into its record, and shows them.
    void setRound(int round);
    /// Its picture alone, for the flight to the board.
    Ref<Texture> cardTexture();

    void drag(Touch& touch);
    void updateFlicker();
    void hideFlicker();
    /// Lets the number of rounds swell in a colour.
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
    Ref<Tween> zooming;
    /// Where the number of rounds rests.
    Rect roundsAt;
};

}  // namespace game::battle
