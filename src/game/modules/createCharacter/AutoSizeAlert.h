// A message in a panel whose size follows from the text. It disappears after a moment, or at the next tap.
#pragma once

#include "engine/time/Clock.h"
#include "game/controls/windows/BaseAlert.h"

namespace game {
class AddImageLabel;
}

namespace game::createCharacter {

class AutoSizeAlert : public BaseAlert {
public:
    static Ref<AutoSizeAlert> show(const std::string& text = "", Callback<> closeHandler = {});

    AutoSizeAlert(std::string text, Callback<> closeHandler);

protected:
    void initialize() override;

private:
    void onStageTouch(Event& event);
    void rise();
    void close();

    const std::string message;
    Callback<> closeHandler;
    Ref<DelayedCall> timeoutCall;
    bool hasTouchBegun = false;
};

}  // namespace game::createCharacter
