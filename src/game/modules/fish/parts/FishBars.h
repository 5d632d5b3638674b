// The bars above and below the tank.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/IconText.h"
#include "game/controls/StyleLabel.h"

namespace game::fish {

/// A kind of fry with its price.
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

/// The fry on offer, and what the chosen one costs and brings. Bubbles "BuyFishFryRequest".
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

/// The player's gold and silver, and what he has just gained.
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
