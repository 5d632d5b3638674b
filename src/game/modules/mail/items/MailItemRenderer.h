// A list cell for one letter. It shows the sender, the title, and a picture. The picture tells whether the
// attachment was taken or, if there is none, whether the letter was read.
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
    Ref<Image> stateIcon;
    Ref<CustomLabel> sender, subject;
};

}  // namespace game::mail
