/*
 * Lays out the hall with its room list, the count of remaining dungeons and two buttons. The
 * buttons send nothing to the server themselves; they raise events for others to handle. Fresh
 * hall data comes in through setData, which fills the list and the count together.
 */
#include "game/modules/copy/parts/CopyHallCanvas.h"

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/copy/Dungeons.h"

namespace game::copy {

void CopyHallCanvas::initialize() {
    // Builds a tap handler that logs and raises the given event. It keeps only the pointer to the
    // name, so pass a string literal.
    const auto raiseEvent = [this](const char* event) {
        return [this, event] {
            log(event);
            dispatch(event);
        };
    };
    setSize(960, 640);
    setName("copyHallCanvas");
    addCentred(picture("title/copy", "modulesUI"), 20);
    roomList = add(make<CommonHallRoomListCanvas>(), 29, 76);
    add(panel(Panel::PANEL_THREE), 30, 500, 900, 120);
    lblDungeonsLeft = add(paragraph("font24_bold"), 62, 522, 440);
    add(label(20, 0xC9B48E, text("copy_countclear")), 62, 564);
    add(button("blue80", text("chazhao")), 535, 517, 168, 86)->onTap(this, raiseEvent("openFindCopyWin"));
    btnCreateRoom = add(button("red80", text("chuangjian")), 727, 517, 178, 86)
                        ->onTap(this, raiseEvent("openCreateCopyWin"));
    btnCreateRoom->setName("btnCreateRoom");
}

void CopyHallCanvas::setData(const RoomBigJingVO& hall, bool isRefresh) {
    roomList->setData(hall.roomList);
    lblDungeonsLeft->setText(dungeonsLeftText(hall.curActiveNum, hall.maxActiveNum));
    // With 5 of 5 the message appears, with 4 of 5 it doesn't. A hidden hall stays quiet, so the
    // message doesn't cover another page.
    if (hall.curActiveNum == hall.maxActiveNum && isVisible() && !isRefresh)
        CustomAlert::show(text("copy_jinrifubencishuyiyongwan"));
}

}  // namespace game::copy
