// A list cell with the text of a letter. The height of the cell depends on the text.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"

namespace game::mail {

class MatterListItemRenderer : public BaseListItemRenderer {
public:
    explicit MatterListItemRenderer(double width) { setWidth(width); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> textLabel;
};

}  // namespace game::mail
