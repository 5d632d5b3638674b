// A row of the mailbox: who wrote, about what, and whether anything waits in it.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"

namespace game::mail {

class MailItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void draw() override;
    void commitData() override;

private:
    Ref<DisplayObject> highlight;
    Ref<Image> state;
    Ref<CustomLabel> sender, subject;
};

}  // namespace game::mail
