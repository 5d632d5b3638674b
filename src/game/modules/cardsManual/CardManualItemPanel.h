// A row of the manual, and a card in it.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game::cardsManual {

/// Where the server keeps unknown cards secret, one that the player has never had lies face down.
class CardsManualItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> back, mask;
};

/// Its data is the collection of its cards. A tap on one shows its tip.
class CardManualItemPanel : public ListCell {
protected:
    void initialize() override;
    void draw() override;

private:
    void onChosen();

    Ref<List> cards;
};

}  // namespace game::cardsManual
