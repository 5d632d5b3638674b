// The cells of the manual: a row of cards, and one card of a row.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game::cardsManual {

/// Shows a card of the manual. The card is face down as long as the player owns no grade or form of it. But
/// if the channel's `isDisplayCard` is 1, all cards are face up.
class CardsManualItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> backPicture, mask;
};

/// A row of cards. Its data is a ListCollection of these cards. When the player taps a card that is face up,
/// its tip is shown.
class CardManualItemPanel : public ListCell {
protected:
    void initialize() override;
    void draw() override;

private:
    void onCardTap();

    Ref<List> cardList;
};

}  // namespace game::cardsManual
