// A form for an account's name and passwords. Raises "ComfirmAccount" when the player is done.
#pragma once

#include "game/base/View.h"
#include "kit/TextInput.h"

namespace game::setting {

class ModifyUserPassword : public Control {
public:
    /// Empty until they are made, when the form is first shown.
    Ref<TextInput> txtUsername, txtOldPassword, txtPassword, txtComfirmPassword;

    std::string username() const { return textOf(txtUsername); }
    std::string oldPassword() const { return textOf(txtOldPassword); }
    std::string password() const { return textOf(txtPassword); }
    std::string comfirmPassword() const { return textOf(txtComfirmPassword); }

    /// Whether the account is a guest's; for whoever hears of the confirmation.
    int state() const { return guest; }
    void setState(int state) { guest = state; }

protected:
    void initialize() override;

private:
    static std::string textOf(const Ref<TextInput>& input) { return input ? input->text() : ""; }
    Ref<TextInput> addLine(const char* words, int line);

    int guest = 0;
};

}  // namespace game::setting
