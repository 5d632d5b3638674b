// The chat window, with tabs for all messages, for the guild's messages and for private messages.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::chat {

class ChatPane;
class QuietMusic;

/// To send a message, raise "talking" with {msg, channelID} on this view.
class ChatView : public TabWindow {
public:
    ChatView();
    ~ChatView() override;

    /// A picture that is visible while a voice message plays. Null if this version of the game has no voice
    /// chat.
    Ref<Image> imgPlaying;

protected:
    void initialize() override;
    void changeChild(int index) override;

private:
    void onPlaying(Event& event);

    Ref<ChatPane> pane;
    std::unique_ptr<QuietMusic> quietMusic;
};

}  // namespace game::chat
