// The small parts of the divination: the number of chips, a star, and a reward.
#pragma once

#include "game/controls/IconText.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/astrology/AstrologyItemData.h"

namespace game::astrology {

bool isSilver(const Value& reward);

/// Shows how many chips of one kind the player has.
class ChipCounter : public Container {
public:
    ChipCounter(const ChipKind& kind, double iconScale);

    void setCount(int count);
    /// Like setCount(), but a changed number blinks: green if it has risen, red if it has fallen.
    void setCountBlinking(int count);

private:
    Ref<StyleLabel> countLabel;
    int shownCount = 0;
};

/// One of the five stars, with the price of a divination. Only the current star is in colour and glows.
class AstrologyItemRenderer : public Control {
public:
    AstrologyItemRenderer(const StarLevel& level, SceneryClock& sceneryClock);

    void setPrice(int silver);
    void setCurrent(bool isCurrent);

private:
    Ref<Image> glow, star;
    Ref<AddImageLabel> priceLabel;
};

/// A cell that shows one reward of a divination: {type, id, num}. Cards and chips stay visible. Silver only
/// flies up and disappears.
class AstrologyAwardItemRenderer : public BaseAwardItemRenderer {
public:
    AstrologyAwardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    void showChip(const ChipKind& kind);
    void animateSilver(int amount);

    Value shownReward;
    Ref<Container> silverAnimation;
    /// A dark strip behind the caption, so that the player can read it in front of the wheel.
    Ref<Quad> captionBackground;
};

}  // namespace game::astrology
