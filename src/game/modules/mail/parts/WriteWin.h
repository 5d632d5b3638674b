// A pop-up in which the player writes a letter. It raises "sendMailEvent" with {name, title, content}, and
// stays open until the letter has been sent or the player closes the pop-up.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/TextInput.h"

namespace game::mail {

class WriteWin : public Popup {
public:
    void setNameInput(std::string_view name) { recipient->setText(name); }
    /// Clears all three fields.
    void init();

protected:
    void initialize() override;
    void onTapClose() override;

private:
    void onSend();

    Ref<TextInput> subject, recipient, body;
};

}  // namespace game::mail
