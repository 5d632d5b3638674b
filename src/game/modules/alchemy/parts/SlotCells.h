// The slots in which cards lie. Their data is an EvolutionCardVO.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Panel.h"
#include "game/modules/alchemy/parts/MarkedCells.h"
#include "game/records/alchemy/AlchemyRecords.h"

namespace game::alchemy {

/// Fades a part out and in again, without end, while it can be seen.
class Blinking {
public:
    Blinking() = default;
    Blinking(DisplayObject* part, double seconds);
    /// Shows or hides the part.
    void show(bool isShown) const;

private:
    Weak<DisplayObject> part;
    Ref<Tween> motion;
};

class EvolutionMaterialItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 110;
    static constexpr double HEIGHT = 160;
    /// Of the card.
    static constexpr Point MIDDLE{55, 70};

    /// Null while it is empty.
    Ref<CardItemData> card() const;
    DisplayObject* face() const { return cardItemRenderer.get(); }

protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> lblMaterial;

private:
    void showWorth(int worth);

    Blinking addMark;
    Ref<TapCardItemRenderer> cardItemRenderer;
    Ref<CustomLabel> lblCount, lblExp;
    Ref<Panel> pnlExp;
    Ref<Image> imgExp;
};

/// The card before or after an upgrade.
class EvolutionItemRenderer : public EvolutionMaterialItemRenderer {
public:
    /// Shows a card alone, without count and worth; null empties the box.
    void setCard(const CardData* shown);
    /// Words that blink in the empty box.
    void setTips(std::string_view tips);

protected:
    void initialize() override;

private:
    Blinking caption;
};

class DecomposeItemRenderer : public EvolutionMaterialItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CardBadges> badges;
};

}  // namespace game::alchemy
