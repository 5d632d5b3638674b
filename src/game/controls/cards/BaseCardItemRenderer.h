// The small picture of a card, 104 by 142 pixels, with its numbers. Many lists use it as their cell.
#pragma once

#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/records/common/CardData.h"

namespace game {

class BaseCardItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 104;
    static constexpr double HEIGHT = 142;

    /// Shows or hides the card.
    virtual void setCardVisible(bool visible);

protected:
    void initialize() override;
    void commitData() override;
    /// Creates the text for one of the numbers.
    virtual Ref<Text> createLabel(int size);

    /// Handles touches for a cell whose card the player can carry to another list. The other list must accept
    /// `format`. `width` and `height` are the size of the carried picture. A tap shows the card's tip
    /// instead. Returns true after a tap.
    bool carryOrTap(Event& event, std::string_view format, double width, double height);

    Ref<Container> face;
    Ref<Image> imgBackground;
    Ref<Image> imgCard;
    Ref<Image> imgFlames;
    Ref<Image> imgBox;
    Ref<Image> imgDamage;
    Ref<Image> imgHP;
    Ref<Image> imgCD;
    Ref<Image> imgCareer;
    Ref<Text> lblCD;
    Ref<Text> lblDamage;
    Ref<Text> lblHP;
    Ref<Text> lblLevel;

private:
    void showCard(const CardData& card);
};

/// A cell that raises "Tap" with its card, instead of being selected by the list.
class TapCardItemRenderer : public BaseCardItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game
