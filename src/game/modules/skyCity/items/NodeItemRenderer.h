// One area in the list of the sky city. It is grey if the player can't enter it yet.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"

namespace game::skyCity {

class NodeItemRenderer : public BaseListItemRenderer {
public:
    NodeItemRenderer() { setSize(230, 100); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> imgArea;
    Ref<CustomLabel> lblName;
    Ref<Container> closedSign;
};

}  // namespace game::skyCity
