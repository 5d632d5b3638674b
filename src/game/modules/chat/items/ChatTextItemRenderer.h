// A list cell for one chat message: the speaker, if there is one, and the text or the voice message.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

class TalkBubble;

/// The height of the cell depends on its text. The effect of a tap depends on its position:
/// - A voice message is played.
/// - The name of another player raises the bubbling event "ShowUser" with {data, x, y}: the message, and the
///   position of the tap on the stage.
/// - A message with a link raises the bubbling event "ShowItem" with the message.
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
    double showSpeaker(const ChatContentData& line);
    // These two functions show the text or the voice message, and return the height that the cell needs.
    double showContent(const ChatContentData& line, double left, double width);
    double showBubble(const ChatContentData& line, double left, double width);

    /// Holds the speaker's name, his title if he has one, and the colon.
    Ref<Container> header;
    Ref<CustomLabel> speakerLabel;
    Ref<Image> titleImage;
    Ref<CustomLabel> colon;
    Ref<CustomLabel> content;
    Ref<TalkBubble> voiceBubble;
};

}  // namespace game::chat
