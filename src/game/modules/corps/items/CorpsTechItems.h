// The cells of the techs' page and its pop-ups.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/corps/CorpsRecords.h"

namespace game::corps {

/// A tech's picture with its level. 85 by 85.
class TechPicture : public Container {
public:
    static constexpr double SIZE = 85;

    explicit TechPicture(int levelSize);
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
    Ref<DisplayObject> selection;
};

/// Something that the guild's shop will have: {kind, id}, where 2 is a card, 3 an item and 4 a part of a badge.
class CorpsTechsCheckItemRenderer : public BaseAwardItemRenderer {
public:
    CorpsTechsCheckItemRenderer() : BaseAwardItemRenderer(110, 142) {}

protected:
    void initialize() override;
    void commitData() override;
    Ref<BaseAwardData> dataVO() const override;

private:
    Ref<Image> badgePart;
};

/// A way to donate. Raises "donateRequest" with its type.
class CorpsTechsDonateItem : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> image;
    Ref<CustomLabel> gain;
    Ref<AddImageLabel> cost;
    Ref<CustomButton> donate;
};

}  // namespace game::corps
