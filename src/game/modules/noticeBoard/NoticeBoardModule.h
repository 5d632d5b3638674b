// The window with the server's notices for the players. It also opens by itself when the player enters the
// city after signing in, unless the guide for new players or a battle is running.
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
