// The cells of the manual: a row of cards, and a card in the row.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game::cardsManual {

/// Shows a card of the manual. If the channel hides unknown cards (`isDisplayCard` is not 1), a card that the
/// player does not own in any grade is face down.
class CardsManualItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> backPicture, mask;
};

/// A row of cards. Its data is a ListCollection of these cards. When the player taps a card, its tip is
/// shown.
class CardManualItemPanel : public ListCell {
protected:
    void initialize() override;
    void draw() override;

private:
    void onCardTap();

    Ref<List> cardList;
};

}  // namespace game::cardsManual
