// A guild's badge, 115 by 115.
//
//     add(make<CorpsBadgeItem>(), 40, 60)->setData(guild->huid);
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/records/corps/CorpsBadge.h"

namespace game::corps {

class CorpsBadgeItem : public Control {
public:
    static constexpr double SIZE = 115;

    CorpsBadgeItem();
    void setData(const CorpsBadge& badge);
    const CorpsBadge& data() const { return badge; }

private:
    CorpsBadge badge;
    /// The background is carried along and never drawn.
    std::array<Ref<Image>, CorpsBadge::BACKGROUND> layers;
};

/// "ArmyGroup/15" is the fifth body. Null for what has no picture.
Ref<Texture> badgePart(int layer, int part);

/// A whole badge to choose.
class CorpsBadgeListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CorpsBadgeItem> badge;
    Ref<DisplayObject> selection;
};

}  // namespace game::corps
