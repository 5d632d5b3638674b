// A form for the name and the passwords of an account. Raises "ComfirmAccount" when the player confirms his
// input.
#pragma once

#include "game/base/View.h"
#include "kit/TextInput.h"

namespace game::setting {

class ModifyUserPassword : public Control {
public:
    /// Null until the form is shown for the first time.
    Ref<TextInput> txtUsername, txtOldPassword, txtPassword, txtComfirmPassword;

    std::string username() const { return textOf(txtUsername); }
    std::string oldPassword() const { return textOf(txtOldPassword); }
    std::string password() const { return textOf(txtPassword); }
    std::string comfirmPassword() const { return textOf(txtComfirmPassword); }

    /// Always 0, and not used.
    int state() const { return state_; }
    void setState(int state) { state_ = state; }

protected:
    void initialize() override;

private:
    static std::string textOf(const Ref<TextInput>& input) { return input ? input->text() : ""; }
    Ref<TextInput> addLine(const char* caption, int line);

    int state_ = 0;
};

}  // namespace game::setting
