// One line of the list of notices.
#pragma once

#include "game/modules/task/items/TaskListItemRenderer.h"

namespace game::noticeBoard {

/// The title of a notice, with a mark while it is new.
class NoticeBoardItemRenderer : public task::TaskListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::noticeBoard
