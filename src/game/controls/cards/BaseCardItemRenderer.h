// The small face of a card, 104 by 142.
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

    /// Shows or hides the whole face.
    virtual void setDetailVisible(bool visible);

protected:
    void initialize() override;
    void commitData() override;
    /// A number in the letters of the cards.
    virtual Ref<Text> createLabel(int size);

    /// For tiles that can be carried to another list, which accepts them by this format. A tap shows the
    /// card's tip, and gives true.
    bool carryOrTap(Event& event, std::string_view format, double width, double height);

    Ref<Container> face;
    Ref<Image> imgBackground;
    Ref<Image> imgCard;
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

/// Raises "Tap" with its card instead of being selected.
class TapCardItemRenderer : public BaseCardItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game
