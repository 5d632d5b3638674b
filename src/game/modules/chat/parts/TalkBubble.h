// A voice message: a bubble that is played by a tap.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

/// As large as the words that came with the message, but no wider than `room`.
class TalkBubble : public Control {
public:
    void show(const ChatContentData& line, double room);
    static void play(const ChatContentData& line);

protected:
    void initialize() override;

private:
    Ref<NineSlice> skin;
    Ref<CustomLabel> words;
    /// Stands in a bubble without words.
    Ref<Image> icon;
};

}  // namespace game::chat
