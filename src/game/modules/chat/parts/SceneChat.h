// The chat board: it slides in from the left edge, so that the city stays in sight while one talks.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::chat {

class ChatPane;

class SceneChat : public TabWindow {
public:
    static constexpr double WIDTH = 450;

    SceneChat();
    ~SceneChat() override;

protected:
    void initialize() override;
    void changeChild(int index) override;

private:
    Ref<ChatPane> pane;
};

}  // namespace game::chat
