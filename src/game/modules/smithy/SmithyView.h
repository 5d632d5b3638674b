// The forge's window: one page to strengthen, one to inherit.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/smithy/parts/SmithyPages.h"

namespace game::smithy {

class SmithyView : public TabWindow {
public:
    /// There from the first showing on.
    Ref<SmithyThroughView> throughView;
    Ref<SmithyInheritView> inheritView;

protected:
    void initialize() override;
    void onTriggeredClose() override;
};

}  // namespace game::smithy
