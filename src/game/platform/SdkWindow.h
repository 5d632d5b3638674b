// The little windows of the services around the game. They look like none of the game's own.
#pragma once

#include "kit/TextInput.h"

namespace game {

/// One at a time, on top of everything. Raises "closed" with the number of the button that was tapped.
class SdkWindow : public kit::Control {
public:
    SdkWindow(std::string title, std::string message, std::vector<std::string> buttons);

    /// A field for a short text under the message.
    void askFor(std::string prompt, std::string value);
    std::string entered() const;

    void open();

protected:
    void initialize() override;

private:
    void addButton(int number, double x, double width);
    void close(int button);

    const std::string title;
    const std::string message;
    const std::vector<std::string> buttons;
    bool asks = false;
    std::string prompt;
    std::string value;
    kit::Ref<kit::TextInput> input;
};

}  // namespace game
