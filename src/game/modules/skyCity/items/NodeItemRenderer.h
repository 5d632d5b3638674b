// A stage of the sky city: open and bright, or closed and grey.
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
    Ref<Image> view;
    Ref<CustomLabel> name;
    Ref<Container> closed;
};

}  // namespace game::skyCity
