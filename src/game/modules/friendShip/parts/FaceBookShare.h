// A page on which the player writes a text about the game and shares it. It raises the bubbling event
// "ShareFaceBook" with the text.
#pragma once

#include "game/controls/CustomLabel.h"
#include "kit/TextInput.h"

namespace game::friendShip {

class FaceBookShare : public Control {
public:
    /// Shows the silver that the player earns with his first share of each day.
    void setData(int silver);

protected:
    void initialize() override;

private:
    void onShare();

    Ref<TextInput> textInput;
    Ref<CustomLabel> silverLabel;
};

}  // namespace game::friendShip
