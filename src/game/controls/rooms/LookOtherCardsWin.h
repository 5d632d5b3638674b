// Another player's deck, over the whole screen.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "game/records/room/LookCardsData.h"
#include "kit/ListCollection.h"

namespace game {

/// Raises "closeLookCardsWin" when it has gone.
class LookOtherCardsWin : public FullWindow {
public:
    /// As a modal pop-up.
    void show(const LookCardsData& deck);

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    Ref<CustomLabel> title;
    const Ref<ListCollection> cards = make<ListCollection>();
};

}  // namespace game
