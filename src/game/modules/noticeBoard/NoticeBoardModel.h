// Loads the server's notices for the players.
#pragma once

#include "game/base/Model.h"
#include "game/records/noticeBoard/NoticeBoardVO.h"

namespace game::noticeBoard {

/// Raises "fillNoticeBoard" when at least one notice has been loaded.
class NoticeBoardModel : public Model {
public:
    void initialize() override;

    std::vector<Ref<NoticeBoardVO>> allNoticeData;

private:
    void onNotices(const Reply& reply);
};

}  // namespace game::noticeBoard
