// The chat board. It slides in from the left edge of the screen and covers only a part of the city or of the
// room.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::chat {

class ChatPane;

class SceneChat : public TabWindow {
public:
    static constexpr double WIDTH = 450;

    /// `firstTab` is ALL_TAB or ROOM_TAB of ChatPane.
    SceneChat(int firstTab, double height);
    ~SceneChat() override;

protected:
    void initialize() override;
    void changeChild(int index) override;

private:
    const int firstTab;
    Ref<ChatPane> pane;
};

}  // namespace game::chat
