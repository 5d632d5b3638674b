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
    Ref<CustomLabel> price;
    Ref<DisplayObject> frame;
};

/// The kinds of fish that the player can buy. For the selected kind, the price, the growing time and the
/// selling price are shown. Bubbles "BuyFishFryRequest" {fid}.
class FishButtomCanvas : public Control {
public:
    explicit FishButtomCanvas(Ref<ListCollection> kinds) : kinds(std::move(kinds)) {}
    List* lstFishFry() const { return list.get(); }

protected:
    void initialize() override;

private:
    void showKind();
    void onBuy();

    const Ref<ListCollection> kinds;
    Ref<List> list;
    Ref<CustomButton> buy;
    Ref<AddImageLabel> cost, growth, proceeds;
};

/// Shows the player's gold and silver, and for a moment the silver that he has just earned.
class FishUserResCanvas : public Control {
public:
    void updateRes();

protected:
    void initialize() override;

private:
    Ref<StyleLabel> addCounter(std::string_view currency, std::string_view type, double x);
    void showGain(int gain);

    Ref<StyleLabel> gold, silver;
    int goldShown = 0, silverShown = 0;
    Ref<AddImageLabel> gainLabel;
    Ref<Tween> rising;
};

}  // namespace game::fish
