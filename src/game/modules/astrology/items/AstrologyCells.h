// The small parts of the divination: a count of chips, a star, a thing that was drawn.
#pragma once

#include "game/controls/IconText.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/astrology/AstrologyItemData.h"

namespace game::astrology {

bool isSilver(const Value& thing);

class ChipCounter : public Container {
public:
    ChipCounter(const ChipKind& kind, double iconScale);

    void setCount(int count);
    /// Green when it rises, red when it falls.
    void blinkTo(int count);

private:
    Ref<StyleLabel> number;
    int shown = 0;
};

/// A star level, with the price of a draw. Only the current one has its colour and its glow.
class AstrologyItemRenderer : public Control {
public:
    AstrologyItemRenderer(const StarLevel& level, SceneryClock& scenery);

    void setPrice(int silver);
    void setCurrent(bool isCurrent);

private:
    Ref<Image> glow, star;
    Ref<AddImageLabel> price;
};

/// Shows {type, id, num}: a card, a chip, or silver that rises and fades.
class AstrologyAwardItemRenderer : public BaseAwardItemRenderer {
public:
    AstrologyAwardItemRenderer() : BaseAwardItemRenderer(104, 142) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    void showChip(const ChipKind& kind);
    void playSilver(int amount);

    Value shown;
    Ref<Container> passing;
    /// Keeps the lines of the wheel out of the caption.
    Ref<Quad> shade;
};

}  // namespace game::astrology
