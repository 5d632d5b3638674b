// What the server has to announce. It greets the player after signing in.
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
