// A speech bubble for a voice message. The cell around it calls play() after a tap on it.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

/// If the voice message comes with a text, the bubble shows the text and takes its size.
class TalkBubble : public Control {
public:
    void show(const ChatContentData& line, double maxWidth);
    static void play(const ChatContentData& line);

protected:
    void initialize() override;

private:
    Ref<NineSlice> skin;
    Ref<CustomLabel> textLabel;
    /// A picture for voice messages without a text.
    Ref<Image> icon;
};

}  // namespace game::chat
