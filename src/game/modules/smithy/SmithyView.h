// The window of the forge, with one tab for strengthening and one for inheritance.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/parts/SmithyPages.h"

namespace game::smithy {

class SmithyView : public ViewOf<SmithyModel, TabWindow> {
public:
    /// Both pages are null until the window is shown for the first time.
    Ref<SmithyThroughView> throughView;
    Ref<SmithyInheritView> inheritView;

protected:
    void initialize() override;
    void onTriggeredClose() override;
};

}  // namespace game::smithy
