// The menu for the sender of a chat message. It opens where the player has tapped the sender's name. It also
// shows this name, because the list may have moved just before the tap.
//
//     menu->show(*this, line, touch.position());
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

/// Raises "OperateUser" with the player's choice. The menu closes after a choice, and after a tap outside of
/// it.
class ChatUserOperate : public BaseAlert {
public:
    static constexpr const char* PRIVATE_CHAT = "PrivateChat";
    static constexpr const char* BE_FRIEND = "BeFriend";
    static constexpr const char* PK = "PK";

    ChatUserOperate();

    /// Shows the menu in the control `parentControl`. The menu lies at this point of the stage, or as near as
    /// possible if it would not fit there.
    void show(Control& parentControl, Ref<ChatContentData> line, Point stagePosition);
    void hide() { removeFromParent(); }
    const Ref<ChatContentData>& data() const { return data_; }

protected:
    void initialize() override;

private:
    Ref<ChatContentData> data_;
    Ref<CustomLabel> name;
};

}  // namespace game::chat
