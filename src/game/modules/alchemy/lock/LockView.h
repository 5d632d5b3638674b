// The pop-up in which one card at a time is locked or unlocked.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/windows/Window.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/records/card/CardItemData.h"

namespace game::alchemy {

/// The slot and its button. Raises "removeCard", and "lockCard" with the request.
class LockCanvas : public Control {
public:
    /// Null empties the slot.
    void setData(const Ref<CardItemData>& card);

    Ref<TapCardItemRenderer> cardItem;

protected:
    void initialize() override;

private:
    void onLock();

    Ref<CustomButton> btnLock;
};

/// The player's cards, nine a page.
class LockCardCanvas : public CardPickPanel {
public:
    explicit LockCardCanvas(CardPickModel* model);
    /// Back to all armies, or for spells to the player's own calling.
    void resetCareer();

protected:
    void initialize() override;

private:
    void onSort();
};

/// Raises "onLockCardRequest", and "changeToDecom" when it is closed after the deck editor had opened it.
class LockView : public Window {
public:
    Ref<LockCanvas> lockCanvas;
    Ref<LockCardCanvas> lockCardCanvas;

protected:
    void initialize() override;
    void onTriggeredClose() override;
};

}  // namespace game::alchemy
