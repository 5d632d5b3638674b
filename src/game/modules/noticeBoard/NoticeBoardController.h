// Asks for the notices whenever the board is opened.
#pragma once

#include "game/base/Controller.h"

namespace game::noticeBoard {

class NoticeBoardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::noticeBoard
