// The last word of a game that can't go on.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"

namespace game {

class ErrorTip : public Popup {
public:
    ErrorTip();

    /// An object with a `title`. It must be on the stage already.
    void setData(const Value& data);

protected:
    void initialize() override;
    void draw() override;
    virtual void onExitHandler();
    virtual void commitData();

private:
    Value data;
    Ref<CustomLabel> title;
    Ref<CustomLabel> description;
    Ref<CustomButton> exitButton;
};

}  // namespace game
