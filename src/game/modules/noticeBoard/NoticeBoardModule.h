// The window with the server's notices for the players. It opens after the player has signed in.
#pragma once

#include "game/base/Module.h"

namespace game::noticeBoard {

class NoticeBoardModule : public Module {
public:
    static constexpr const char* NAME = "noticeBoard";

    NoticeBoardModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::noticeBoard
