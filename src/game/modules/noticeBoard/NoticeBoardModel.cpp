/*
 * Fetches the notices, sorts them by `order` and announces them to the listeners.
 */
#include "game/modules/noticeBoard/NoticeBoardModel.h"

#include <algorithm>

#include "game/net/cmd/NoticeBoardCmd.h"

namespace game::noticeBoard {

void NoticeBoardModel::initialize() {
    addService("getNotice", NoticeBoardCmd::GET_NOTICE, &NoticeBoardModel::onNotices,
               {.result = ResultAt::None});
}

void NoticeBoardModel::onNotices(const Reply& reply) {
    allNoticeData = reply.value["list"].records<NoticeBoardVO>();
    // No event is raised for an empty list, so a view that was filled before keeps its old rows.
    if (allNoticeData.empty())
        return;
    // Notices with an equal `order` keep the server's sequence.
    std::stable_sort(allNoticeData.begin(), allNoticeData.end(),
                     [](const auto& a, const auto& b) { return a->order < b->order; });
    dispatch("fillNoticeBoard");
}

}  // namespace game::noticeBoard
