// The page of the wishing well. It shows the remaining time, the latest wishes of all players, and what
// the next wish costs and can bring.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/LineFeed.h"
#include "game/controls/Panel.h"
#include "game/controls/SceneryClock.h"
#include "game/records/wishingWell/WishingWellData.h"

namespace game::wishingWell {

/// Raises "BeginWishingRequest" when the player makes a wish.
class WishingWellView : public ActivityPage {
public:
    /// Shows what the player has paid for a wish, and what he has got for it.
    void showWish(const WishingWellData& wish);
    /// Enables the button for wishes if the player has wishes left and the activity is still running.
    void updateWishButton();

protected:
    void initialize() override;
    void commitData() override;

private:
    void createWell();
    void showNextWish();
    void showTimeLeft();
    void animateSpark(double seconds);

    /// The price and the possible reward of the next wish.
    Ref<WishingWellData> nextWish = make<WishingWellData>();
    /// The price of the wish that the player has made last.
    int wishPrice = 0;
    const Ref<Countdown> endCountdown = adopt(make<Countdown>());
    const Ref<LineFeed> announcements = make<LineFeed>(LineFeed::Options{.initialLines = 8, .maxLines = 10});
    Ref<CustomLabel> timeLeftLabel;
    Ref<Panel> nextWishPanel;
    Ref<AddImageLabel> nextWishLabel;
    Ref<CustomButton> btnWish;
    Ref<CustomLabel> wishesLeftLabel;

    Ref<SceneryClock> sceneryClock;
    Ref<Image> spark;
    double sparkTime = 0;
    Ref<Image> glow;
};

}  // namespace game::wishingWell
