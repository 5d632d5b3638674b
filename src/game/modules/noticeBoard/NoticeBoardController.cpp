#include "game/modules/noticeBoard/NoticeBoardController.h"

#include "game/manager/DataManager.h"
#include "game/modules/noticeBoard/NoticeBoardModel.h"
#include "game/modules/noticeBoard/NoticeBoardView.h"
#include "game/records/common/UserData.h"

namespace game::noticeBoard {

void NoticeBoardController::initialize() {
    view()->on("addedToStage", this, [this] {
        model()->request("getNotice", {{"user_id", DataManager::userData->id}});
    });
    view()->on("removedFromStage", this, [this] { view<NoticeBoardView>()->closeWindow(); });
    model()->on("fillNoticeBoard", this,
                [this] { view<NoticeBoardView>()->fillData(model<NoticeBoardModel>()->allNoticeData); });
}

}  // namespace game::noticeBoard
