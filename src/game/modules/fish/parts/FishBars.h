// The bars above and below the tank.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/IconText.h"
#include "game/controls/StyleLabel.h"

namespace game::fish {

/// A cell that shows one kind of fish, with the price of a young fish.
class FishFryItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<Image> figure;
    Ref<Image> icon;
    Ref<CustomLabel> priceLabel;
    Ref<DisplayObject> selectionFrame;
};

/// The kinds of fish that the player can buy. For the selected kind, the price, the growing time and the
/// selling price are shown. Bubbles "BuyFishFryRequest" {fid}.
class FishButtomCanvas : public Control {
public:
    explicit FishButtomCanvas(Ref<ListCollection> kinds) : kinds(std::move(kinds)) {}
    List* lstFishFry() const { return lstFishFry_.get(); }

protected:
    void initialize() override;

private:
    void showSelectedKind();
    void onBuy();

    const Ref<ListCollection> kinds;
    Ref<List> lstFishFry_;
    Ref<CustomButton> btnBuy;
    Ref<AddImageLabel> priceLabel, growingTimeLabel, sellingPriceLabel;
};

/// Shows the player's gold and silver, and for a moment the silver that he has just earned.
class FishUserResCanvas : public Control {
public:
    void updateRes();

protected:
    void initialize() override;

private:
    Ref<StyleLabel> addCounter(std::string_view currency, std::string_view labelType, double x);
    void showGain(int gain);

    Ref<StyleLabel> goldLabel, silverLabel;
    int shownGold = 0, shownSilver = 0;
    Ref<AddImageLabel> gainLabel;
    Ref<Tween> riseTween;
};

}  // namespace game::fish
