// The cards of the player in the card screens: with their number, greyed out, or carried from list to list.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/card/CardItemData.h"

namespace game {

/// A face with the card's name and number below. It can be held.
class CardItemRenderer : public BaseCardItemRenderer {
public:
    static constexpr double TILE_HEIGHT = 165;

    CardItemRenderer() { setHoldingEnabled(true); }

protected:
    void initialize() override;
    void commitData() override;
    virtual void createCountLabel();

    Ref<CustomLabel> lblCount;
};

/// Cards that may not be picked are grey and can't be selected, yet still be held.
class EnabledCardItemRenderer : public CardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void createCountLabel() override;

    Ref<Image> mask;
};

/// Begins to carry its card as soon as it is touched, and shows the card's tip on a tap. Derived tiles name
/// what they carry, and forbid it by setTapEnabled(false). Raises "ShowCardTip".
class DragCardItemRenderer : public CardItemRenderer {
public:
    explicit DragCardItemRenderer(std::string_view dragDataName = "Card") : dragDataName(dragDataName) {}

protected:
    void touchHandler(Event& event) override;

private:
    const std::string dragDataName;
};

/// The same without name and number.
class DragBaseCardItemRenderer : public BaseCardItemRenderer {
public:
    explicit DragBaseCardItemRenderer(std::string_view dragDataName = "BaseCard")
        : dragDataName(dragDataName) {}

protected:
    void touchHandler(Event& event) override;

private:
    const std::string dragDataName;
};

}  // namespace game
