// Loads the notices whenever the window is opened.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/noticeBoard/NoticeBoardModel.h"
#include "game/modules/noticeBoard/NoticeBoardView.h"

namespace game::noticeBoard {

class NoticeBoardController : public ControllerOf<NoticeBoardModel, NoticeBoardView> {
protected:
    void initialize() override;
};

}  // namespace game::noticeBoard
