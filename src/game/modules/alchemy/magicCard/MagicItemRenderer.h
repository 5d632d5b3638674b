// The slots of the altar: one class for a card and one for a material.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/modules/alchemy/magicCard/MagicCardModel.h"

namespace game::alchemy {

class MagicSlot : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 126;
    static constexpr double HEIGHT = 163;

    /// A locked slot shows a lock and does not react to taps.
    bool isLock() const { return isLock_; }
    virtual void setIsLock(bool isLock);

protected:
    void initialize() override;

private:
    bool isLock_ = false;
    Ref<Image> lock;
};

/// A slot that shows a card with its name below, or the hint to choose a card. Raises "Tap" with its data.
class MagicItemRenderer : public MagicSlot {
public:
    /// `hasNum`: whether the slot shows "0/1" or "1/1" below the card.
    explicit MagicItemRenderer(bool hasNum = false) : hasNum(hasNum) {}

    void setIsLock(bool isLock) override;
    /// Returns whether the player has put the right card into this slot. An example card does not count.
    bool enable() const { return enable_; }
    void setEnable(bool enable);
    /// Sets the text of the empty slot, as markup.
    void setHint(std::string_view hintText);
    /// If `isExample` is true, shows the card in grey, as an example of the cards that fit here.
    void setExample(bool isExample);

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override { reportTap(event); }

private:
    void updateVisibleParts();

    const bool hasNum;
    bool enable_ = false;
    Ref<CustomLabel> hintLabel, countLabel, nameLabel;
    Ref<BaseCardItemRenderer> face;
    Ref<Panel> namePlate, countPlate;
};

/// A slot that shows the icon of a material, and its owned and needed number, such as "3/15". A tap shows the
/// tip of the material.
class NormalItemRenderer : public MagicSlot {
public:
    /// Shows this material. Null empties the slot.
    void setMaterial(const DemonRequirements::Material* material);
    /// Returns whether the player owns enough of the material. An empty slot returns false.
    bool isEnough() const { return shownMaterial.needed > 0 && shownMaterial.owned >= shownMaterial.needed; }

protected:
    void initialize() override;
    void draw() override;
    void touchHandler(Event& event) override;

private:
    DemonRequirements::Material shownMaterial;
    Ref<Container> content;
    Ref<Image> icon;
    Ref<CustomLabel> amountLabel;
};

}  // namespace game::alchemy
