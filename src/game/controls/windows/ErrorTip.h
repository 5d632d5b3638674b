// The message about an error after which the game can't continue. Its only button quits the game.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"

namespace game {

class ErrorTip : public Popup {
public:
    ErrorTip();

    /// `data` is an object with the text `title`. The tip must already be on the stage.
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
    Ref<CustomButton> btnExit;
};

}  // namespace game
