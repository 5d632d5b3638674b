/*
 * Draws the seats of a room in a row and turns taps on them into events. When a seat's record
 * changes, commitData() updates the labels and marks, then the figure, then the status. The cell
 * remembers the last occupant, figure and ready state, so that pictures are reloaded and
 * animations played only when these differ. The clips run on the main clock only while the cell is
 * on stage.
 */
#include "game/controls/rooms/CommonRoomPlayerListCanvas.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "engine/display/Touch.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/records/common/AssetConfig.h"
#include "kit/DoubleClick.h"

namespace game {

namespace {

// The figure and both daises are placed from this point, so they move together when it changes.
constexpr Point FEET_POSITION{CommonRoomPlayerItemRenderer::WIDTH / 2, 262};
constexpr double FIGURE_SCALE = 1.28;

}  // namespace

void CommonRoomPlayerItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    add(picture("copy/dais-yellow", "rooms"), FEET_POSITION.x - 125, FEET_POSITION.y - 42);
    greenDais = add(picture("copy/dais-green", "rooms"), FEET_POSITION.x - 125, FEET_POSITION.y - 42);
    greenDais->setAlpha(0);
    closedMark = add(picture("copy/close-pos", "rooms"), FEET_POSITION.x - 55, FEET_POSITION.y - 132);
    body = add(make<Container>(), FEET_POSITION.x, FEET_POSITION.y);
    // The pivot lies at the feet. Scaling and mirroring therefore leave the figure standing on the
    // same spot.
    body->setPivot(100, 129);
    body->setScale(FIGURE_SCALE);
    // The wings are added before the figure, so they are drawn behind it.
    wings = body->add(make<FrameClip>(std::vector<Ref<Texture>>(), 4));
    figure = body->add(make<FrameClip>(std::vector<Ref<Texture>>(), 8));

    add(panel(Panel::PANEL_EIGHTTEEN), 44, 297, 224, 32);
    add(picture("copy/seat-number", "rooms"), 38, 296);
    lblPos = add(label({.size = 20, .colour = 0xFFDF80, .bold = true, .align = Align::Centre}), 38, 300, 34);
    lblName = add(label("font20_bold"), 78, 300, 130);
    lblLevel =
        add(label({.size = 18, .colour = 0xFFD060, .bold = true, .align = Align::Right}), 200, 302, 60);

    ownerMark = add(make<Container>(), 121, 10);
    ownerMark->add(picture("copy/owner-mark", "rooms"));
    centreOn(ownerMark->add(label({.size = 18, .colour = 0xFFE9A8, .bold = true}, text("fangzhu"))),
             {33, 14});
    statusPanel = add(make<Container>(), 92, 38);
    statusPanel->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 124, 44);
    lblTime = statusPanel->add(label({.size = 30, .bold = true, .align = Align::Centre}), 0, 3, 124);
    lblReady = statusPanel->add(label({.size = 30, .colour = 0x8DF05A, .bold = true}, text("zhunbei")));
    centreOn(lblReady, {62, 21})->centrePivot();
    btnClose = add(button(CustomButton::CLOSE), 222, 40, 40, 40)->onTap(this, [this] {
        // A seat that is already closed must not raise the event again.
        if (data<RoomSmallUnitVO>()->userId != RoomOccupant::CLOSED)
            bubble("closePos", data());
    });
    btnClose->setName("closeSeat");

    on("addedToStage", this, [this] { setAnimated(true); });
    on("removedFromStage", this, [this] { setAnimated(false); });
}

// The clock drives the clips, so cells off stage are taken from it and don't keep animating
// unseen.
void CommonRoomPlayerItemRenderer::setAnimated(bool isOn) {
    for (const auto& clip : {figure, wings})
        isOn ? Clock::main().add(clip->motion()) : Clock::main().remove(clip->motion());
}

void CommonRoomPlayerItemRenderer::commitData() {
    const auto seat = data<RoomSmallUnitVO>();
    if (!seat)
        return;
    setName("seat" + std::to_string(seat->pos));
    // When the owner removes a player with a double click, ignore the second tap: it would also close the
    // seat.
    if (std::exchange(occupantId, seat->userId) != seat->userId)
        kit::ignoreDoubleClick(this);
    lblPos->setText(std::to_string(seat->pos));
    lblName->setText(seat->userName);
    lblLevel->setText(seat->userLevel > 0 ? "LV" + std::to_string(seat->userLevel) : "");
    ownerMark->setVisible(seat->isOwner == 1);
    closedMark->setVisible(seat->userId == RoomOccupant::CLOSED);
    // The button needs a non-zero `close` in the record, and disappears once the seat is closed.
    btnClose->setVisible(seat->close != 0 && seat->userId != RoomOccupant::CLOSED);
    showFigure(*seat);
    showStatus(*seat);
}

void CommonRoomPlayerItemRenderer::showFigure(const RoomSmallUnitVO& seat) {
    // Career 2, a non-zero sex and wings 305 give the key "2-1" and, with wings, "2-1-wing-305".
    const std::string key = std::to_string(seat.career) + "-" + std::to_string(seat.sex ? 1 : 0);
    const std::string wingId = std::to_string(seat.onload_item), keyWithWings = key + "-wing-" + wingId;
    body->setVisible(seat.career != 0);
    // Turn the figure towards the middle of the room.
    body->setScaleX(seat.pos % 2 ? FIGURE_SCALE : -FIGURE_SCALE);
    // An empty seat returns before the exchange and keeps the old key. If the same figure comes
    // back, its frames are still loaded and only the visibility changes.
    if (seat.career == 0 || std::exchange(figureKey, keyWithWings) == keyWithWings)
        return;
    figure->setFrames(textures(key + "/stand", "hero"));
    // Figures on even seats start at frame 2, which needs at least three frames.
    if (seat.pos % 2 == 0 && figure->frames().size() > 2)
        figure->setFrame(2);
    // The table holds the offset of the wings for this exact career, sex and wing id. Without an
    // entry the wings stay hidden, and their old frames don't matter.
    const auto offset = DataManager::battleAssetConfig.find(keyWithWings);
    wings->setVisible(offset != DataManager::battleAssetConfig.end());
    if (!wings->isVisible())
        return;
    wings->setFrames(textures("wing/" + wingId + "/wing", "hero"));
    wings->place(offset->second->offsetX, offset->second->offsetY);
}

void CommonRoomPlayerItemRenderer::showStatus(const RoomSmallUnitVO& seat) {
    // The owner never shows as ready, whatever his record says.
    const bool isReady = seat.isTaken() && seat.isOwner != 1 && seat.ready;
    statusPanel->setVisible(isReady || seat.isAwaited());
    // A countdown below zero is shown as 0.
    lblTime->setText(seat.isAwaited() ? std::to_string(std::max(0, seat.time)) : "");
    lblReady->setVisible(isReady);
    // The record can be updated many times while a player stays ready. Only a change of state
    // starts the animation.
    if (std::exchange(isReadyShown, isReady) != isReady)
        showReady(isReady);
}

void CommonRoomPlayerItemRenderer::showReady(bool isReady) {
    // An earlier fade that still runs would pull the alpha of the dais towards the old state.
    if (daisTween)
        daisTween->cancel();
    daisTween = fadeTo(greenDais.get(), isReady ? 1 : 0, 0.2);
    if (!isReady)
        return;
    lblReady->setScale(1.3);
    scaleTo(lblReady.get(), 1, 0.2, ease::out);
    tween(this, 0.2)->onUpdate(this, [this](Tween& hop) {
        // The last update may come after the full duration. The limit of 1 makes the hop end
        // exactly at the feet position. Halfway, 32 * 0.5 * 0.5 lifts the body by 8, from y 262 to
        // 254.
        const double progress = std::min(1.0, hop.elapsedSeconds() / hop.durationSeconds());
        body->setY(FEET_POSITION.y - 32 * progress * (1 - progress));
    });
}

void CommonRoomPlayerItemRenderer::touchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    const auto seat = data<RoomSmallUnitVO>();
    // The close button handles its own taps. Without this check, a tap on it would also count as a
    // tap on the seat.
    if (btnClose->contains(dynamic_cast<DisplayObject*>(event.target())))
        return;
    // trackTouch() stands first so that it sees the touch in all its phases, not just the end. A
    // finger that is lifted outside the cell raises nothing.
    if (!trackTouch(touch) || !touch.ended() || !touch.isOver(*this) || !seat)
        return;
    if (seat->isTaken())
        bubble("lookAtPlayer", data());
    else
        bubble(seat->userId == RoomOccupant::OPEN ? "playerChangePos" : "openPos", data());
}

// The width is fixed here from the number of seats: three seats give 3 * 308 = 924. The size is
// read before `seats` is moved away in the last line.
CommonRoomPlayerListCanvas::CommonRoomPlayerListCanvas(Ref<ListCollection> seats)
    : List(cells<CommonRoomPlayerItemRenderer>(), Row{}) {
    Atlases::loadForWindow(this, "rooms");
    setSize(CommonRoomPlayerItemRenderer::WIDTH * seats->size(), CommonRoomPlayerItemRenderer::HEIGHT);
    setScrolling(Scrolling::Off);
    setDataProvider(std::move(seats));
}

}  // namespace game
