// One line of the list of notices.
#pragma once

#include "game/controls/TaskListItemRenderer.h"

namespace game::noticeBoard {

/// The title of a notice, with a mark while it is new.
class NoticeBoardItemRenderer : public TaskListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::noticeBoard
