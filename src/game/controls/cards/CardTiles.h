// Cells for lists of the player's cards. Some become grey if the card can't be chosen, others let the player
// carry the card to another list.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/card/CardItemData.h"

namespace game {

/// A card with its name and the number of copies below it. Holding a finger on the card shows its tip, if the
/// list is a CardList.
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

/// A card that is grey if its `enabled` is false. The player can't select a grey card, but he can still hold
/// a finger on it.
class EnabledCardItemRenderer : public CardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void createCountLabel() override;

    Ref<Image> mask;
};

/// A card that the player can carry to another list as soon as he touches it. A tap shows the card's tip and
/// raises "ShowCardTip". `dragDataName` is the name by which other lists accept the card. A derived class can
/// forbid carrying with setTapEnabled(false).
class DragCardItemRenderer : public CardItemRenderer {
public:
    explicit DragCardItemRenderer(std::string_view dragDataName = "Card") : dragDataName(dragDataName) {}

protected:
    void touchHandler(Event& event) override;

private:
    const std::string dragDataName;
};

/// Like DragCardItemRenderer, but without the name and the number of copies. A tap only shows the tip.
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
