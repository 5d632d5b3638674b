#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/EventPage.h"
#include "game/controls/LineFeed.h"
#include "game/controls/Panel.h"
#include "game/controls/SceneryClock.h"
#include "game/records/wishingWell/WishingWellData.h"

namespace game::wishingWell {

/// Raises "BeginWishingRequest" when the player makes a wish.
class WishingWellView : public EventPage {
public:
    /// Shows what the player has paid for a wish, and what he has got for it.
    void showWish(const WishingWellData& wish);
    /// Enables the button for wishes if the player has wishes left and the activity is still running.
    void allowWish();

protected:
    void initialize() override;
    void commitData() override;
    void onDispose() override;

private:
    void createWell();
    void showOffer();
    void showTimeLeft();
    void sparkle(double seconds);

    /// The price and the possible reward of the next wish.
    Ref<WishingWellData> offer = make<WishingWellData>();
    /// The price of the wish that the player has made last.
    int stake = 0;
    const Ref<Countdown> untilEnd = make<Countdown>();
    const Ref<LineFeed> news = make<LineFeed>(LineFeed::Look{.atOnce = 8, .most = 10});
    Ref<CustomLabel> timeLeft;
    Ref<Panel> strip;
    Ref<AddImageLabel> terms;
    Ref<CustomButton> wish;
    Ref<CustomLabel> wishesLeft;

    Ref<SceneryClock> scenery;
    Ref<Image> spark;
    double sparkTime = 0;
    Ref<Image> glow;
};

}  // namespace game::wishingWell
