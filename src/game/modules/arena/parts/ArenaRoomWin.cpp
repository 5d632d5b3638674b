/*
 * Builds the arena's room window on top of RoomWin: seats, invitations, chat, the search time and
 * the ranking panel. The model drives it through events. A session change marks the data as
 * invalid, and draw() then rewrites the texts that depend on the room. Changes of the ranking and
 * of the search go straight to showRank() and showMatching(). Taps on the invitation controls
 * leave as bubbling events, and before an invitation the window asks whether it is allowed.
 */
#include "game/modules/arena/parts/ArenaRoomWin.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/chat/ChatModule.h"
#include "kit/TapElsewhere.h"

namespace game::arena {

using chat::ChatModule;

namespace {

constexpr Point DRUM_POSITION{261, 205};
/// The room shows ten times the merit that the server sends.
constexpr int POINTS_FACTOR = 10;

}  // namespace

void ArenaRoomWin::initialize() {
    // The pictures and textures used below come from these atlases, so they are requested before
    // anything is added.
    for (const char* atlas : {"arena", "rooms", "lights"})
        Atlases::loadForWindow(this, atlas);
    setSize(960, 640);
    // A dark background for the whole page. The pictures on it leave some areas empty, where the city behind
    // the window would be visible.
    add(make<Quad>(938, 622, 0x241A14), 11, 9);
    addBackground();
    addInvitations();
    addSeats(15, 222, 0.8);
    lblPoints = add(label(22, Ink::PLAIN), 40, 536);
    lblRank = add(label(22, Ink::PLAIN), 40, 576);
    btnMain = addMainButton(292, 521);
    rankPanel = add(make<ArenaRoomRankCanvas>(model()->rankListCollection), 526, 20);
    createImgBorder();
    // The border lies above controls that were added earlier. It ignores touches so that taps
    // still reach them.
    border()->setTouchable(false);
    createBorder();
    chat = add(
        make<RoomChat>(ChatModule::createBoard(ChatModule::Board::Room, RoomChat::BOARD_HEIGHT), 455, 22));

    // Invalidating the data makes draw() refresh the room's texts. When the player no longer has a
    // room, the chat is closed as well.
    model()->session->on("change", this, [this] {
        invalidate(Flag::Data);
        if (!model()->room())
            chat->close();
    });
    model()->on("rankListResult", this, &ArenaRoomWin::showRank);
    model()->on("matchingChanged", this, &ArenaRoomWin::showMatching);
    // The main button is enabled only while open_type is HALL. This is checked when the window
    // comes on stage, and again after a failed rankAwardFailed request, so that the button does
    // not stay disabled after the failure.
    const auto enableMainButton = [this] { btnMain->setEnabled(ArenaModel::open_type == ArenaModel::HALL); };
    on("addedToStage", this, enableMainButton);
    model()->on("rankAwardFailed", this, enableMainButton);
    // The ranking or the search may have changed before these listeners existed, so both parts are
    // also filled once here.
    showRank();
    showMatching();
}

void ArenaRoomWin::addBackground() {
    add(picture("arena/room", "arena"), 11, 9);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 509, 12, 14, 616);
    add(picture("border-middle", "windows", {8, 4, 1, 7}), 12, 505, 14, 500)->setRotation(270);
    add(panel(Panel::PANEL_EIGHTTEEN), 26, 24, 264, 44);
    add(picture("arena/open-time", "arena"), 36, 30);
    lblOpeningHours = add(label("font20_bold"), 142, 33);
    // The search time has its own container, so that showMatching() can show or hide the panel and
    // its number together.
    matchingPanel = add(make<Container>(), 28, 150);
    matchingPanel->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 96, 60);
    lblSeconds = matchingPanel->add(label({.size = 38, .bold = true, .align = Align::Centre}), 0, 6, 96);
    lblSeconds->setName("matchingSeconds");
}

// Adds the room's number, which other players can enter to find the room. Also adds the button and the popup
// for invitations, but only if areHiddenFeaturesShown() is true and the server has other players.
void ArenaRoomWin::addInvitations() {
    add(panel(Panel::PANEL_EIGHTTEEN), 26, 74, 150, 36);
    lblRoomId = add(label("font18_bold"), 38, 80);
    // After this return invitePopup stays null. Code outside this method may use it only on paths
    // that start at the invite button, as openInvitations() does.
    if (!areHiddenFeaturesShown() || DataManager::isMultiuser == 0)
        return;
    add(button("blue40", text("arena_yaoqing")), 184, 70, 106, 44)
        ->onTap(this, &ArenaRoomWin::openInvitations)
        ->setName("invite");
    // The popup is adopted and not added, because it is on screen only between openInvitations()
    // and its removal. It reads the session's onlinePlayers collection.
    invitePopup = adopt(make<InviteCanvas>(model()->session->onlinePlayers));
    invitePopup->on("invitePlayerList", this, [this] { bubble("invitePlayerListRequest"); });
    // Permission is checked again for each invitation, since the state of the room can change
    // while the popup is open.
    invitePopup->on("invitePlayer", this, [this](Event& event) {
        if (mayInviteOrShowReason())
            bubbleRequest("invitePlayerRequest", {{"invite_id", event.data["userId"]}});
    });
    onTapElsewhere(invitePopup.get(), this, [this] { invitePopup->removeFromParent(); });
    // Close the popup when nobody else can join, because it covers the seats.
    model()->session->on("change", this, [this] {
        if (!model()->room() || !model()->session->hasOpenSeat())
            invitePopup->removeFromParent();
    });
}

void ArenaRoomWin::openInvitations() {
    if (!mayInviteOrShowReason())
        return;
    // The popup opens at once with the players already in the collection, and the request then
    // asks for a newer list.
    CustomPopUpManager::show(invitePopup.get());
    bubble("invitePlayerListRequest");
}

void ArenaRoomWin::draw() {
    RoomWin::draw();
    const auto* room = model()->room();
    // The texts are rewritten only if the data is invalid. Without a room the old texts stay,
    // because there is nothing to read them from.
    if (!isInvalid(Flag::Data) || !room)
        return;
    lblOpeningHours->setText(room->starttime + " --" + room->enttime);
    lblRoomId->setText(text("fangjian") + std::to_string(room->roomId));
    showMainButton(texture("start", "rooms"));
}

void ArenaRoomWin::showRank() {
    const auto ranking = model()->rankListData;
    // Before the first ranking has arrived there is nothing to show, and the labels stay as they
    // are.
    if (!ranking)
        return;
    // The score is widened before the multiplication. A score of 300,000,000 gives 3,000,000,000,
    // which does not fit into a 32-bit int.
    lblPoints->setText(text("corps_wodezhangong") + "：" +
                       std::to_string(static_cast<long long>(ranking->myScore) * POINTS_FACTOR));
    lblRank->setText(text("wodepaiming") + std::to_string(ranking->myRank));
    rankPanel->setLableData(model()->winNum);
}

// Shows the search panel while the model is matching. At 0 seconds the panel may be visible but
// its number is empty. From 1 second on, each call also beats the drum, unless the window is off
// stage or hidden.
void ArenaRoomWin::showMatching() {
    matchingPanel->setVisible(model()->isMatching());
    const int seconds = model()->matchingSeconds();
    lblSeconds->setText(seconds > 0 ? std::to_string(seconds) : "");
    if (seconds > 0 && isOnStage() && isVisible())
        beatDrum();
}

void ArenaRoomWin::beatDrum() {
    const auto ring = add(light("ring", {200, 200}, 0xFFC860, 0.9), DRUM_POSITION.x, DRUM_POSITION.y);
    // The image may already be scaled to reach its size of 200, so the animation works relative to
    // that scale. With a full scale of 2, the ring grows from 1.2 to 2.2.
    const double fullScale = ring->scaleX();
    ring->setScale(0.6 * fullScale);
    scaleTo(ring.get(), 1.1 * fullScale, 0.4, ease::out);
    // Each beat adds a new ring, so each ring must dispose of itself when it has faded, or they
    // would pile up in the window.
    fadeTo(ring.get(), 0, 0.4)->onComplete(ring.get(), &Image::dispose);
}

// Without other players on the server an opened seat cannot be filled, so the player gets an alert
// and the answer is false. The model is then not asked, which avoids a second message. Closing a
// seat has no such condition.
bool ArenaRoomWin::mayOpenOrShowReason(const RoomSmallUnitVO&) const {
    if (DataManager::isMultiuser == 0)
        CustomAlert::show(text("arena_2VS2disable"));
    return DataManager::isMultiuser != 0 && model()->mayActOrShowReason();
}

bool ArenaRoomWin::mayCloseOrShowReason(const RoomSmallUnitVO&) const {
    return model()->mayActOrShowReason();
}

}  // namespace game::arena
