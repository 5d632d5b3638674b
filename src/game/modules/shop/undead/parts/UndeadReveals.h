// What takes the place of the event's page after a draw: six cards in a fan, or ten packs torn in a row.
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

/// All events of the reveals bubble.
class UndeadCanvas : public Control {
public:
    static constexpr const char* BACK = "hideTearPackageOutCanvas";

    virtual void fillPackageData(Ref<TearPackageData> row);

protected:
    /// A price and its button, in one half of the panel at the foot.
    struct Offer {
        Ref<Container> line;
        Ref<CustomLabel> price;
        Ref<CustomButton> buy;
    };

    void initialize() override;
    virtual Cards sharedCards() const = 0;
    Offer addOffer(const char* currency, std::string_view labelKey, double x);
    /// Into `moving`, with its upper left corner here.
    Ref<TornPack> addPack(double x);
    /// Tears it with light and sound, takes it away, and calls back.
    void tear(const Ref<TornPack>& torn, double fps, const Callback<>& then);

    Ref<TearPackageData> pack = make<TearPackageData>();
    /// Between the backdrop and the foot, and in front of that whatever moves. What is waited for belongs to
    /// something in `moving`, and ends when that is cleared.
    Ref<Container> scene, moving;
    /// In front of the ledge, over which the outer cards of a fan reach.
    Ref<Container> cardArea;
    Ref<CustomLabel> title;
    Ref<CustomButton> back;
    Ref<ShareButton> share;
};

/// Raises "TearOnePackageAgain" with the request.
class TearUndeadPackageOutputCanvas : public UndeadCanvas {
public:
    void fillPackageData(Ref<TearPackageData> row) override;
    /// Who draws again and has switched the effect off sees the cards at once.
    void showTearEffect(Cards drawn);
    /// Also ends a reveal that is under way.
    void hideCards();
    void setBuyButtonEnable(bool enable);

protected:
    void initialize() override;
    Cards sharedCards() const override { return arrCards; }

private:
    std::vector<Ref<Container>> createCards();
    void addBacklight(int quality);
    void createCardsByEffect();

    Cards arrCards;
    bool isTearFromAgain = false;
    Offer gold, silver;
};

/// Raises "TearTenPackageAgain" with the request, and "TearTenEffectComplete" when the last pack is torn.
class TearUndeadTenPackagesCanvas : public UndeadCanvas {
public:
    explicit TearUndeadTenPackagesCanvas(Ref<ListCollection> cards) : cards(std::move(cards)) {}

    void fillPackageData(Ref<TearPackageData> row) override;
    void setBuyButtonEnable(bool enable);
    /// Spreads the packs out, and tears them from right to left.
    void showPackageEffect();
    /// Takes the packs away, and shows the cards.
    void resetEffect();

protected:
    void initialize() override;
    Cards sharedCards() const override { return firstSix(*cards); }

private:
    void tearNext();

    const Ref<ListCollection> cards;
    Ref<DealtGrid> grid;
    std::vector<Ref<TornPack>> closed;
    Offer gold;
};

}  // namespace game::shop
