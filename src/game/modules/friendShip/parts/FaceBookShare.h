// A few words to post about the game. Bubbles "ShareFaceBook" with them.
#pragma once

#include "game/controls/CustomLabel.h"
#include "kit/TextInput.h"

namespace game::friendShip {

class FaceBookShare : public Control {
public:
    /// The silver that the day's first share earns.
    void setData(int value);

protected:
    void initialize() override;

private:
    void onShare();

    Ref<TextInput> words;
    Ref<CustomLabel> amount;
};

}  // namespace game::friendShip
