// The two screens that cover the activity page when the player has bought card packs: one shows the cards of
// one pack as a fan, the other tears ten packs and shows their cards in a grid.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BiggerCard.h"
#include "game/modules/shop/parts/DealtGrid.h"
#include "game/modules/shop/parts/ShareButton.h"
#include "game/modules/shop/parts/TornPack.h"
#include "game/records/common/TearPackageData.h"

namespace game::shop {

/// The base class of both screens. All their events bubble.
class UndeadCanvas : public Control {
public:
    /// The event of the back button.
    static constexpr const char* BACK = "hideTearPackageOutCanvas";

    /// Sets the pack that the player buys, and shows its name. The derived classes also show its price.
    virtual void fillPackageData(Ref<TearPackageData> row);

protected:
    /// A price and the button that buys for this price. They lie on the panel at the bottom of the screen.
    struct Offer {
        Ref<Container> row;
        Ref<CustomLabel> price;
        Ref<CustomButton> btnBuy;
    };

    void initialize() override;
    virtual Cards cardsToShare() const = 0;
    Offer addOffer(const char* currency, std::string_view labelKey, double x);
    /// Adds a closed pack to `animations`. `x` is the position of its left edge.
    Ref<TornPack> addPack(double x);
    /// Tears the pack with a flash and a sound, removes the pack, and then calls `onTorn`. `fps` is the speed
    /// of the flash, in pictures per second.
    void tearPack(const Ref<TornPack>& tornPack, double fps, const Callback<>& onTorn);

    Ref<TearPackageData> pack = make<TearPackageData>();
    /// Contains the light behind the fan of cards, or the grid with the cards.
    Ref<Container> scene;
    /// Contains the packs that are being opened. It lies in front of `scene`.
    Ref<Container> animations;
    /// Contains the fan of cards. It lies in front of the bar at the bottom, because the outer cards overlap
    /// the bar.
    Ref<Container> cardArea;
    Ref<CustomLabel> title;
    Ref<CustomButton> btnBack;
    Ref<ShareButton> btnShare;
};

/// Raises "TearOnePackageAgain" with the request that opens another pack.
class TearUndeadPackageOutputCanvas : public UndeadCanvas {
public:
    void fillPackageData(Ref<TearPackageData> row) override;
    /// Shows the cards of the pack. If the player has opened the pack with this screen's own buttons, the
    /// cards appear without an animation, unless the animation is turned on in the settings.
    void showTearEffect(Cards newCards);
    /// Removes the cards, and ends the animation if it is still running.
    void hideCards();
    void setBuyButtonEnable(bool enable);

protected:
    void initialize() override;
    Cards cardsToShare() const override { return arrCards; }

private:
    std::vector<Ref<Container>> createCards();
    void addBacklight(int quality);
    void createCardsByEffect();

    Cards arrCards;
    /// Whether the player has requested the last pack with this screen's own buttons.
    bool wasRequestedHere = false;
    Offer goldOffer, silverOffer;
};

/// Raises "TearTenPackageAgain" with the request that opens ten more packs, and "TearTenEffectComplete" when
/// the last pack has been torn.
class TearUndeadTenPackagesCanvas : public UndeadCanvas {
public:
    explicit TearUndeadTenPackagesCanvas(Ref<ListCollection> cards) : cards(std::move(cards)) {}

    void fillPackageData(Ref<TearPackageData> row) override;
    void setBuyButtonEnable(bool enable);
    /// Spreads the packs out, and tears them from right to left.
    void showPackageEffect();
    /// Removes the packs, and shows the grid with the cards.
    void resetEffect();

protected:
    void initialize() override;
    Cards cardsToShare() const override { return firstSixCards(*cards); }

private:
    void tearNextPack();

    const Ref<ListCollection> cards;
    Ref<DealtGrid> grid;
    std::vector<Ref<TornPack>> closedPacks;
    Offer goldOffer;
};

}  // namespace game::shop
