// Cells that show a slot with the card in it. The data of a cell is an EvolutionCardVO.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Panel.h"
#include "game/modules/alchemy/parts/MarkedCells.h"
#include "game/records/alchemy/AlchemyRecords.h"

namespace game::alchemy {

/// Fades a display object out and in again, without end, while it is visible and on the stage.
class BlinkEffect {
public:
    BlinkEffect() = default;
    /// Hides the display object until show() is called. `seconds` is the time in which it fades out.
    BlinkEffect(DisplayObject* blinker, double seconds);
    /// Shows the display object and lets it blink, or hides it.
    void show(bool isShown) const;

private:
    Weak<DisplayObject> target;
    Ref<Tween> fadeTween;
};

/// A slot with a card, its number of copies, and the experience for decomposing one copy.
class EvolutionMaterialItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 110;
    static constexpr double HEIGHT = 160;
    /// The centre of the card in the slot.
    static constexpr Point CARD_CENTRE{55, 70};

    /// Returns the card in the slot, or null if the slot is empty.
    Ref<CardItemData> card() const;
    DisplayObject* face() const { return face_.get(); }

protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> lblMaterial;

private:
    void showDecomposeExp(int exp);

    /// Blinks if the slot's `isShineAdd` is true. At the moment, no page sets it to true.
    BlinkEffect plusSign;
    Ref<TapCardItemRenderer> face_;
    Ref<CustomLabel> lblCount, lblExp;
    Ref<Panel> pnlExp;
    Ref<Image> imgExp;
};

/// The slot that shows a card before or after an upgrade.
class EvolutionItemRenderer : public EvolutionMaterialItemRenderer {
public:
    /// Shows this card without its number of copies and its experience. Null empties the slot.
    void setCard(const CardData* newCard);
    /// Sets the text that blinks in the empty slot. An empty text is hidden.
    void setTips(std::string_view tips);

protected:
    void initialize() override;

private:
    BlinkEffect blinkingTips;
};

/// A slot with a card that will be decomposed. It also shows the marks "new" and "in the deck".
class DecomposeItemRenderer : public EvolutionMaterialItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CardMarks> cardMarks;
};

}  // namespace game::alchemy
