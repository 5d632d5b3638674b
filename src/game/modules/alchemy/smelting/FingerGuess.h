// The game of scissors, rock and paper against the seller of the mysterious shop. It consists of three
// pop-ups: the player chooses his hand, both show their hands, and the seller tells the result.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/windows/Popup.h"
#include "game/net/cmd/SmeltingCmd.h"
#include "game/records/smelting/MeltingVO.h"
#include "kit/CheckBox.h"

namespace game::alchemy {

/// The pop-up in which the player chooses his hand. Raises "meltingCardSmeltWin" with {position, is_full},
/// where `is_full` is 1 if he uses a trick scroll, an item with which he always wins. After the choice, the
/// pop-up is empty until setData() is called again.
class SmeltFingerGuessCanvas : public Popup {
public:
    SmeltFingerGuessCanvas() : Popup(POPUP_TWO) { setName("guessChoice"); }

    /// `purchase` is {position, num}: the index of the card in the shop, and how many trick scrolls the
    /// player owns.
    void setData(const Value& purchase);
    /// The hand that the player has chosen: 0 scissors, 1 rock, 2 paper.
    int myChoose = 0;

protected:
    void initialize() override;

private:
    void choose(int hand);

    /// The argument of the last setData().
    Value data;
    Ref<Container> choiceArea;
    Ref<CheckBox> useScrollCheck;
};

/// The pop-up in which both show their hands. Raises "JustShowFinggerGuessResult" when its animation has
/// ended.
class SmeltFingerGuessing : public Popup {
public:
    SmeltFingerGuessing() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }

    void play(int myHand, SmeltingCmd::GameOutcome outcome);

protected:
    void initialize() override;

private:
    void swingFists(int times);
    void moveHandsTogether();
    void showOutcome();

    SmeltingCmd::GameOutcome outcome = SmeltingCmd::TIE;
    Ref<Image> player, versusPicture, outcomePicture, playerHand, sellerHand, glow;
};

/// The pop-up that tells whether the player gets the card, and how much he has paid. Raises
/// "closeGuessResult" when he confirms it.
class SmeltFingerGuessResult : public Popup {
public:
    SmeltFingerGuessResult() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }

    void setData(const MeltingVO& offer, SmeltingCmd::GameOutcome outcome);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> speechLabel;
    Ref<AddImageLabel> priceLabel;
    Ref<Image> banner, rays;
    Ref<TapCardItemRenderer> card;
};

}  // namespace game::alchemy
