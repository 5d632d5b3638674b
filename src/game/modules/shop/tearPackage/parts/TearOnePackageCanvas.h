// The screen on which one pack is opened. The pack is torn, and its three cards grow out of the lights that
// fly out of the pack.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/cards/BiggerCard.h"
#include "game/modules/shop/tearPackage/parts/PackCanvas.h"
#include "game/modules/shop/tearPackage/parts/PackOpening.h"
#include "game/records/shop/NewCardData.h"

namespace game::shop {

/// A large card. It has a mark if it is new, and a tap shows its details.
class NewBiggerCard : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override;

private:
    Ref<BiggerCard> face;
    Ref<Image> newMark;
};

/// When the player taps the button for another pack, raises "TearOnePackageAgain" with the data of
/// openPackRequest(). The event bubbles.
class TearOnePackageCanvas : public PackCanvas {
public:
    static constexpr std::size_t MAX_CARDS = 3;

    void fillPackageData(Ref<TearPackageData> row) override;
    /// Shows how many tokens the player has for this pack.
    void setSignCount(int count);
    /// Shows the cards of the pack. If the player has opened the pack with this screen's own button, the
    /// cards appear without the opening animation, unless the animation is turned on in the settings.
    void showTearEffect(std::vector<Ref<NewCardData>> newCards);
    /// Hides the cards, and ends the opening animation if it is still running.
    void hideCards();

protected:
    void initialize() override;
    void requestAnotherPack() override;
    Cards cardsToShare() const override;
    std::string packPriceText(const TearPackageData& row) const override;

private:
    void createCards();
    void createCardsByEffect();
    void shineOnGoodCards();
    void growCards(double progress);
    void setRevealing(bool isRevealing);

    std::vector<Ref<NewCardData>> arrCards;
    /// Whether the player has requested the last pack with this screen's own button.
    bool wasRequestedHere = false;
    Ref<Container> lights;
    std::vector<Ref<NewBiggerCard>> bigCards;
    Ref<PackOpening> packOpening;
    Ref<Tween> openingTween;
    Ref<CustomLabel> tokens;
};

}  // namespace game::shop
