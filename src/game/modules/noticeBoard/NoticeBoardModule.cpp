/*
 * Names the model, the view and the controller from which the base class builds the notice window.
 */
#include "game/modules/noticeBoard/NoticeBoardModule.h"

#include "game/modules/noticeBoard/NoticeBoardController.h"
#include "game/modules/noticeBoard/NoticeBoardModel.h"
#include "game/modules/noticeBoard/NoticeBoardView.h"

namespace game::noticeBoard {

void NoticeBoardModule::initialize() {
    build<NoticeBoardModel, NoticeBoardView, NoticeBoardController>();
}

}  // namespace game::noticeBoard
