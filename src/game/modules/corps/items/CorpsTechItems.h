// The list cells for the guild's techs, for the goods that a tech opens, and for the ways to donate.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/corps/CorpsRecords.h"

namespace game::corps {

/// The picture of a tech, with its level in the corner. Its size is 85 by 85 pixels.
class TechPicture : public Container {
public:
    static constexpr double SIZE = 85;

    explicit TechPicture(int levelFontSize);
    void show(const CorpsTechVO& tech);

private:
    const Ref<Image> image = add(make<Image>());
    Ref<CustomLabel> level;
};

class CorpsTechsItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<TechPicture> image;
    Ref<CustomLabel> name;
    Ref<DisplayObject> selectionFrame;
};

/// An article that the guild's shop will sell after the next upgrade, or a new part for emblems. The data is
/// a pair {kind, id}; the kind is "2" for a card, "3" for an item and "4" for a part of an emblem.
class CorpsTechsCheckItemRenderer : public BaseAwardItemRenderer {
public:
    CorpsTechsCheckItemRenderer() : BaseAwardItemRenderer(110, 142) {}

protected:
    void initialize() override;
    void commitData() override;
    Ref<BaseAwardData> dataVO() const override;

private:
    Ref<Image> emblemPartImage;
};

/// One way to donate to the guild. The button raises "donateRequest" with the field `type` of the
/// CorpsDonationVO.
class CorpsTechsDonateItem : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> image;
    Ref<CustomLabel> contributionGain;
    Ref<AddImageLabel> cost;
    Ref<CustomButton> btnDonate;
};

}  // namespace game::corps
