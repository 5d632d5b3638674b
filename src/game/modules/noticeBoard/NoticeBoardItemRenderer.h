// A row in the list of notices.
#pragma once

#include "game/controls/TaskListItemRenderer.h"

namespace game::noticeBoard {

/// Shows the title of a notice, and a mark if the notice is new.
class NoticeBoardItemRenderer : public TaskListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::noticeBoard
