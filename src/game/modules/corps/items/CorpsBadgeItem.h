// The badge of a guild, drawn from the pictures of its layers. Its size is 115 by 115 pixels.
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
    const CorpsBadge& data() const { return data_; }

private:
    CorpsBadge data_;
    /// One image for each layer. The background layer has none, because it is never drawn.
    std::array<Ref<Image>, CorpsBadge::BACKGROUND> layers;
};

/// Returns the picture of a badge part, for example "ArmyGroup/15" for the fifth body (layer 0, part 5).
/// Returns null if there is no such picture.
Ref<Texture> badgePartTexture(int layer, int part);

/// A list cell with a complete badge, from which the founder of a guild can choose.
class CorpsBadgeListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CorpsBadgeItem> badge;
    Ref<DisplayObject> selectionFrame;
};

}  // namespace game::corps
