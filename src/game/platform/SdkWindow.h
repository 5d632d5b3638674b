// Small windows for services that do not belong to the game, such as the channel.
#pragma once

#include "kit/TextInput.h"

namespace game {

/// A window with a title, a message and buttons. Raises "closed" with the index of the button that was
/// tapped. The Enter key in the text field counts as the first button. If there are two buttons, Escape
/// counts as the second.
class SdkWindow : public kit::Control {
public:
    /// The styles of the buttons.
    static constexpr const char *FIRST_BUTTON = "blue48", *OTHER_BUTTON = "red48";

    SdkWindow(std::string title, std::string message, std::vector<std::string> buttonLabels);

    /// Adds a text field below the message. `initialText` is the text that it begins with.
    void addTextField(std::string prompt, std::string initialText);
    std::string enteredText() const;
    /// The theme calls this before the window appears.
    void setBackground(kit::Ref<engine::DisplayObject> background);

    void open();

protected:
    void initialize() override;

private:
    void addButton(int index, double x, double width);
    void close(int button);

    const std::string title;
    const std::string message;
    const std::vector<std::string> buttonLabels;
    bool hasTextField = false;
    std::string prompt;
    std::string initialText;
    kit::Ref<kit::TextInput> input;
};

}  // namespace game
