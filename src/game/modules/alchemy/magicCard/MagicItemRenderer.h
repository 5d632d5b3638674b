// The slots of the altar: one for a card, or one for a material.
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

    /// A locked slot shows a lock and takes no touch.
    bool isLock() const { return locked; }
    virtual void setIsLock(bool isLock);

protected:
    void initialize() override;

private:
    bool locked = false;
    Ref<Image> lock;
};

/// Holds a card, with its name below, or invites to choose one. Raises "Tap" with its data.
class MagicItemRenderer : public MagicSlot {
public:
    /// `hasNum`: whether it counts what was chosen.
    explicit MagicItemRenderer(bool hasNum = false) : hasNum(hasNum) {}

    void setIsLock(bool isLock) override;
    /// Whether the player has put in what is wanted here.
    bool enable() const { return isFilled; }
    void setEnable(bool enable);
    /// The words of the empty slot, as markup.
    void setHint(std::string_view words);
    /// Greys the card: it is an example.
    void setExample(bool isExample);

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override { reportTap(event); }

private:
    void showParts();

    const bool hasNum;
    bool isFilled = false;
    Ref<CustomLabel> hint, count, cardName;
    Ref<BaseCardItemRenderer> face;
    Ref<Panel> namePlate, countPlate;
};

/// A material: its icon and "3/15". A tap shows what it is.
class NormalItemRenderer : public MagicSlot {
public:
    void setMaterial(const DemonNeeds::Material* material);
    /// Whether the player has enough of it.
    bool isEnough() const { return shown.needed > 0 && shown.held >= shown.needed; }

protected:
    void initialize() override;
    void draw() override;
    void touchHandler(Event& event) override;

private:
    DemonNeeds::Material shown;
    Ref<Container> content;
    Ref<Image> icon;
    Ref<CustomLabel> amount;
};

}  // namespace game::alchemy
