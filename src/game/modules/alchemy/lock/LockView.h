// The pop-up in which the player locks or unlocks one card at a time.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/modules/alchemy/lock/LockModel.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/records/card/CardItemData.h"

namespace game::alchemy {

/// The left side: the slot, and the button that locks or unlocks the card in the slot. Raises "removeCard"
/// when the card is tapped, and "lockCard" with the data of the request when the button is tapped.
class LockCanvas : public Control {
public:
    /// Shows this card in the slot. Null empties the slot.
    void setData(const Ref<CardItemData>& card);

    Ref<TapCardItemRenderer> cardItem;

protected:
    void initialize() override;

private:
    void requestLock();

    Ref<CustomButton> btnLock;
};

/// The right side: the player's cards, nine on a page.
class LockCardCanvas : public CardPickPanel {
public:
    explicit LockCardCanvas(CardPickModel* pickModel);
    /// Lists the units of all armies again, or the spells of the player's own career if spells are listed.
    void resetCareer();

protected:
    void initialize() override;

private:
    void showSortWindow();
};

/// Raises "onLockCardRequest" with the data of the request. Also raises "changeToDecom" when it is closed, if
/// it was opened from the deck editor.
class LockView : public ViewOf<LockModel, Window> {
public:
    Ref<LockCanvas> lockCanvas;
    Ref<LockCardCanvas> lockCardCanvas;

protected:
    void initialize() override;
    void onTriggeredClose() override;
};

}  // namespace game::alchemy
