/*
 * Lays out the hall once in initialize() and leaves the changing parts, the counter and the rooms,
 * to setData(). The room list creates a HallRoom for its cells, which adds only the ring picture
 * to the common renderer. The buttons open nothing themselves: a tap is logged and raised as an
 * event for a listener outside.
 */
#include "game/modules/arena/parts/ArenaHallCanvas.h"

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game::arena {

namespace {

/// One room in the list. Its picture, a fighting ring, shows whether the players in the room wait or fight.
class HallRoom : public CommonHallRoomItemRenderer {
protected:
    void addScene() override { ring = add(make<Image>(), 2, 2); }
    void showScene(const RoomUnitVO& room, bool isFighting) override {
        constexpr int RING_COLOUR_COUNT = 3;
        // The colour depends only on the id, so a room keeps it when its state changes: room 7 has
        // 7 % 3 = 1 and shows "arena/ring1-wait", later "arena/ring1-fight".
        ring->setTexture(texture(
            "arena/ring" + std::to_string(room.id % RING_COLOUR_COUNT) + (isFighting ? "-fight" : "-wait"),
            "arena"));
        ring->adoptTextureSize();
    }

private:
    Ref<Image> ring;
};

}  // namespace

void ArenaHallCanvas::initialize() {
    const auto raise = [this](const char* eventName, const char* windowName) {
        // The handler runs long after raise() has returned, so it copies the two pointers. They
        // must point to text that lives as long as the button, as string literals do.
        return [this, eventName, windowName] {
            log(std::string("打开") + windowName + "窗口！");
            dispatch(eventName);
        };
    };
    Atlases::loadForWindow(this, "arena");
    setSize(960, 640);
    add(picture("arena/hall", "arena"), 11, 9);
    roomList = add(make<CommonHallRoomListCanvas>(cells<HallRoom>()), 29, 88);
    add(panel(Panel::PANEL_EIGHTTEEN), 36, 563, 298, 46);
    lblFightsToday = add(label(20, Ink::PLAIN), 54, 573);
    // Needed for the coloured part of the text that setData() writes.
    lblFightsToday->setMarkup(true);
    add(button("yellow40", text("jingjipaiming")), 618, 508, 146, 46)
        ->onTap(this, raise("openArenaRankWin", "竞技场排名"));
    add(button("yellow40", text("shangdian")), 777, 508, 146, 46)
        ->onTap(this, raise("openArenaShopWin", "竞技场商店"));
    add(button("blue48", text("chuangjian")), 430, 564, 146, 54)
        ->onTap(this, raise("openCreateArenaWin", "创建竞技场房间"));
    add(button("blue48", text("chazhao")), 588, 564, 146, 54)
        ->onTap(this, raise("openFindArenaWin", "查找竞技场房间"));
    add(button("red48", text("kuaisujiaru")), 746, 564, 177, 54)
        ->onTap(this, raise("openFastJoinArenaWin", "快速加入竞技场房间"));
}

void ArenaHallCanvas::setData(const RoomBigJingVO& hall) {
    // Makes sure that the label and the list exist before they are filled.
    validate();
    lblFightsToday->setText(text("huoyue") + coloured(Ink::GOOD, std::to_string(hall.curActiveNum) + "/" +
                                                                     std::to_string(hall.maxActiveNum)));
    roomList->setData(hall.roomList);
}

}  // namespace game::arena
