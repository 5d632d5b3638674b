// What can be done with the sender of a line: a little menu where his name was tapped. It says whom it is for, since
// another line may have come under the finger.
//
//     menu->show(*this, line, touched);
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

/// Raises "OperateUser" with the choice. It goes with that, or with a tap elsewhere.
class ChatUserOperate : public BaseAlert {
public:
    static constexpr const char* PRIVATE_CHAT = "PrivateChat";
    static constexpr const char* BE_FRIEND = "BeFriend";
    static constexpr const char* PK = "PK";

    ChatUserOperate();

    /// Appears on `place`, at a point of the stage or as near to it as it fits.
    void show(Control& place, Ref<ChatContentData> line, Point stagePosition);
    void hide() { removeFromParent(); }
    const Ref<ChatContentData>& data() const { return line; }

protected:
    void initialize() override;

private:
    Ref<ChatContentData> line;
    Ref<CustomLabel> name;
};

}  // namespace game::chat
