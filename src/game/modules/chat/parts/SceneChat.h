// The chat board: it slides in from the left edge, so that the city, or the room, stays in sight while one talks.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::chat {

class ChatPane;

class SceneChat : public TabWindow {
public:
    static constexpr double WIDTH = 450;

    /// The first tab is ChatPane's ALL_TAB or ROOM_TAB.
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
