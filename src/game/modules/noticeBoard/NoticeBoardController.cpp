/*
 * Requests the notices for the player's id each time the view comes onto the stage, and hands the
 * model's list to the view when "fillNoticeBoard" is raised.
 */
#include "game/modules/noticeBoard/NoticeBoardController.h"

#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::noticeBoard {

void NoticeBoardController::initialize() {
    view()->on("addedToStage", this, [this] {
        model()->request("getNotice", {{"user_id", DataManager::userData->id}});
    });
    view()->on("removedFromStage", this, [this] { view()->closeWindow(); });
    model()->on("fillNoticeBoard", this, [this] { view()->fillData(model()->allNoticeData); });
}

}  // namespace game::noticeBoard
