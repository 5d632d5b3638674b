// One pack is torn open, and its three cards rise from the light that flies out of it.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/cards/BiggerCard.h"
#include "game/modules/shop/tearPackage/parts/PackCanvas.h"
#include "game/modules/shop/tearPackage/parts/PackOpening.h"
#include "game/records/shop/NewCardData.h"

namespace game::shop {

/// A large card with the mark of a new one; a tap shows its tip.
class NewBiggerCard : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override;

private:
    Ref<BiggerCard> face;
    Ref<Image> mark;
};

/// Raises "TearOnePackageAgain" with the request; it bubbles.
class TearOnePackageCanvas : public PackCanvas {
public:
    static constexpr std::size_t FACES = 3;

    void fillPackageData(Ref<TearPackageData> row) override;
    void setSignCount(int count);
    /// Who draws again and has switched the effect off sees the cards at once.
    void showTearEffect(std::vector<Ref<NewCardData>> drawn);
    /// Also ends a reveal that is under way.
    void hideCards();

protected:
    void initialize() override;
    void drawAgain() override;
    Cards sharedCards() const override;
    std::string priceOf(const TearPackageData& row) const override;

private:
    void createCards();
    void createCardsByEffect();
    void shineOnGoodCards();
    void growCards(double share);
    void setRevealing(bool isRevealing);

    std::vector<Ref<NewCardData>> arrCards;
    bool isTearFromAgain = false;
    Ref<Container> lights;
    std::vector<Ref<NewBiggerCard>> faces;
    Ref<PackOpening> opening;
    Ref<Tween> revealing;
    Ref<CustomLabel> tokens;
};

}  // namespace game::shop
