// The chat window: everything, the player's guild, and private talk.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::chat {

class ChatPane;
class QuietMusic;

/// Whoever raises "talking" on it with {msg, channelID} sends a line.
class ChatView : public TabWindow {
public:
    ChatView();
    ~ChatView() override;

    /// Shown while a voice message is heard. Null on servers without voices.
    Ref<Image> imgPlaying;

protected:
    void initialize() override;
    void changeChild(int index) override;

private:
    void onPlaying(Event& event);

    Ref<ChatPane> pane;
    std::unique_ptr<QuietMusic> quiet;
};

}  // namespace game::chat
