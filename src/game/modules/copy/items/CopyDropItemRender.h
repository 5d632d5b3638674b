// One possible reward of a dungeon. Its data is a text from the table, for example "1111001|i" for an item.
#pragma once

#include "game/controls/items/BaseAwardItemRenderer.h"

namespace game::copy {

class CopyDropItemRender : public BaseAwardItemRenderer {
public:
    CopyDropItemRender() : BaseAwardItemRenderer(104, 142) {}

protected:
    void initialize() override;
    void commitData() override;
    Ref<BaseAwardData> dataVO() const override;
    void onClickItemHandler(Event& event) override;

private:
    Ref<Image> rewardPicture;
};

}  // namespace game::copy
