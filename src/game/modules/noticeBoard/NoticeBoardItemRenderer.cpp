/*
 * Lays out a row of 280 by 60 once, then shows or hides the mark and fits the title for each
 * notice.
 */
#include "game/modules/noticeBoard/NoticeBoardItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/records/noticeBoard/NoticeBoardVO.h"

namespace game::noticeBoard {

void NoticeBoardItemRenderer::initialize() {
    TaskListItemRenderer::initialize();
    setSize(280, 60);
    btnTask->setSize(280, 60);
    lblTaskName->setTextFormat(24, 0xFFFFFF, true);
    imgFinish->setTexture(texture("task/attention"));
    imgFinish->adoptTextureSize();
    imgFinish->place(8, (height() - imgFinish->height()) / 2);
}

void NoticeBoardItemRenderer::commitData() {
    const auto notice = data<NoticeBoardVO>();
    imgFinish->setVisible(notice->is_new == "1");
    // A long title becomes narrower, so that the mark does not cover it.
    const double margin = imgFinish->isVisible() ? imgFinish->bounds().right() + 4 : 12;
    // The margin is taken off on both sides, so the title stays in the middle of the row. Without
    // the mark, 280 - 2 * 12 leaves a width of 256.
    writeCentred(lblTaskName, notice->title, width() - 2 * margin, {width() / 2, height() / 2});
}

}  // namespace game::noticeBoard
