#pragma once

#include "game/base/Controller.h"

namespace game::noticeBoard {

class NoticeBoardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::noticeBoard
