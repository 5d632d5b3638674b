// The emblem of a guild, drawn from the pictures of its layers. Its size is 115 by 115 pixels. The names of
// the classes call the emblem a badge.
//
//     add(make<CorpsBadgeItem>(), 40, 60)->setData(guild->huid);
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/records/corps/CorpsEmblem.h"

namespace game::corps {

class CorpsBadgeItem : public Control {
public:
    static constexpr double SIZE = 115;

    CorpsBadgeItem();
    void setData(const CorpsEmblem& emblem);
    const CorpsEmblem& data() const { return data_; }

private:
    CorpsEmblem data_;
    /// One image for each layer. The background layer has none, because it is never drawn.
    std::array<Ref<Image>, CorpsEmblem::BACKGROUND> layers;
};

/// Returns the picture of a part of an emblem, for example "ArmyGroup/15" for the fifth body (layer 0, part
/// 5). Returns null if there is no such picture.
Ref<Texture> emblemPartTexture(int layer, int part);

/// A list cell with a complete emblem. The founder of a guild chooses one of these emblems.
class CorpsBadgeListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CorpsBadgeItem> emblem;
    Ref<DisplayObject> selectionFrame;
};

}  // namespace game::corps
