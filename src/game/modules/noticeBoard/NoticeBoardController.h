// Loads the notices whenever the window is opened.
#pragma once

#include "game/base/Controller.h"

namespace game::noticeBoard {

class NoticeBoardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::noticeBoard
