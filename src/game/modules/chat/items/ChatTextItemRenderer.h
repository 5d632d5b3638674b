// One line of the chat: who says it, and beside that what he says, in writing or as a voice.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

class TalkBubble;

/// As high as its text. A tap on somebody else's name bubbles "ShowUser" with {data, x, y}: the line, and the
/// finger's place on the stage. A tap on a text that leads somewhere bubbles "ShowItem" with the line.
class ChatTextItemRenderer : public BaseListItemRenderer {
public:
    ChatTextItemRenderer();
    ~ChatTextItemRenderer() override;

    void setOwner(List* owner) override;

protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event& event) override;

private:
    double showTitle(const ChatContentData& line);
    double showContent(const ChatContentData& line, double left, double width);
    double showBubble(const ChatContentData& line, double left, double width);

    /// Who speaks, his rank if he has one, and the colon.
    Ref<Container> head;
    Ref<CustomLabel> title;
    Ref<Image> rank;
    Ref<CustomLabel> colon;
    Ref<CustomLabel> content;
    Ref<TalkBubble> voice;
};

}  // namespace game::chat
