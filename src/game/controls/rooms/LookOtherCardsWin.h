// A window that covers the whole screen and shows another player's deck.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "game/records/room/LookCardsData.h"
#include "kit/ListCollection.h"

namespace game {

/// Raises "closeLookCardsWin" after the player has closed the window.
class LookOtherCardsWin : public FullWindow {
public:
    /// Opens the window as a modal pop-up with this deck.
    void show(const LookCardsData& deck);

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    Ref<CustomLabel> lblTitle;
    const Ref<ListCollection> cards = make<ListCollection>();
};

}  // namespace game
