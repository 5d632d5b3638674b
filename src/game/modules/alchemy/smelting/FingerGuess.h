// The game of hands against the shop's seller, in three pop-ups: the choice, the duel, the result.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/windows/Popup.h"
#include "game/records/smelting/MeltingVO.h"
#include "kit/Check.h"

namespace game::alchemy {

/// How the server says that a game ended.
enum class GuessOutcome { Win = 0, Draw = 1, Loss = 2 };

/// Raises "meltingCardSmeltWin" with {position, is_full} once each time it is opened.
class SmeltFingerGuessCanvas : public Popup {
public:
    SmeltFingerGuessCanvas() : Popup(POPUP_TWO) { setName("guessChoice"); }

    /// `purchase`: {position, num}, where `num` counts the player's trick scrolls.
    void setData(const Value& purchase);
    /// 0 scissors, 1 rock, 2 paper.
    int myChoose = 0;

protected:
    void initialize() override;

private:
    void choose(int hand);

    Value data;
    Ref<Container> ready;
    Ref<Check> btnCheck;
};

/// Raises "JustShowFinggerGuessResult" when it has been seen.
class SmeltFingerGuessing : public Popup {
public:
    SmeltFingerGuessing() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }

    void play(int myHand, GuessOutcome outcome);

protected:
    void initialize() override;

private:
    void shake(int times);
    void reveal();
    void showVerdict();

    GuessOutcome outcome = GuessOutcome::Draw;
    Ref<Image> versus, verdict, mine, hers, glow;
};

/// Raises "closeGuessResult".
class SmeltFingerGuessResult : public Popup {
public:
    SmeltFingerGuessResult() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }

    void setData(const MeltingVO& offer, GuessOutcome outcome);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> speech;
    Ref<AddImageLabel> paid;
    Ref<Image> banner, rays;
    Ref<TapCardItemRenderer> card;
};

}  // namespace game::alchemy
