/*
 * Shows one room in either of two forms, for a dungeon or for a treasure cave, over the seats and
 * main button that both share. Both forms are built at the start, and draw switches between them
 * by the room's copyId. A change of the session only marks the data as invalid; the next draw then
 * reads the model and updates the parts. Taps on seats and invitations leave the window as
 * bubbling events, after checks that may show the player a message instead. A timer animates the
 * lights while the window is on the stage.
 */
#include "game/modules/copy/parts/CopyRoomWin.h"

#include <cmath>

#include "engine/core/Event.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardFace.h"
#include "game/controls/rooms/InviteCanvas.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/chat/ChatModule.h"
#include "game/modules/copy/Dungeons.h"
#include "game/modules/copy/items/CopyTreasureItemRender.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"

namespace game::copy {

using chat::ChatModule;

void CopyRoomWin::initialize() {
    Atlases::loadForWindow(this, "rooms");
    Atlases::loadForWindow(this, "lights");
    setSize(960, 640);
    addScenery();
    addSeats(12, 150)->on("lookAtPlayer", this, &CopyRoomWin::onPlayerTap);
    addDungeonParts();
    addTreasureParts();
    add(label(16, Ink::ACCENT, text("copy_ewaijiangli")), 34, 584);
    // The rays are added before the main button so that they shine from behind it.
    buttonRays = add(light("rays", {420, 220}, 0xFFD870, 1), 514, 560);
    addMainButton(416, 517);
    addInvitePanel();
    createImgBorder();
    // The frame lies over the seats and buttons added before it, so touches must pass through.
    border()->setTouchable(false);
    createBorder();
    chat = add(
        make<RoomChat>(ChatModule::createBoard(ChatModule::Board::Room, RoomChat::BOARD_HEIGHT), 832, 22));
    // The session can change several times before the next draw, so the handler only sets the flag
    // that draw tests. Without a room, draw leaves the window as it is, but the chat is closed
    // here.
    model()->session->on("change", this, [this] {
        invalidate(Flag::Data);
        if (!model()->room())
            chat->close();
    });
    on("addedToStage", this, [this] { setAnimated(true); });
    // Stops the timer, so that a window off the stage does no work twelve times a second.
    on("removedFromStage", this, [this] { setAnimated(false); });
}

void CopyRoomWin::addScenery() {
    // This dark ground is what the player sees behind the seats when the scene has no picture. The
    // pictures go into the container above it, which showScene can empty without touching the
    // torches.
    add(make<Quad>(616, 486, 0x241A20), 12, 12);
    scenery = add(make<Container>(), 12, 12);
    for (const double x : {49, 591})
        torches.push_back(add(light("glow", {110, 130}, 0xFF9A30, 0.6), x, 150));
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 623, 12, 14, 616);
    // The strip is 14 wide and 614 high. Turned by 270 degrees, it becomes the horizontal bar
    // under the scene.
    add(picture("border-middle", "windows", {8, 4, 1, 7}), 12, 505, 14, 614)->setRotation(270);
}

void CopyRoomWin::onPlayerTap(Event& event) {
    const int player = event.data["userId"].toInt();
    // Ids up to MILITIA_ID and the player's own id have no deck to request here.
    if (areHiddenFeaturesShown() && player > MILITIA_ID && player != DataManager::userData->id)
        bubble("openCardSeeRequest", player);
}

bool CopyRoomWin::mayOpenOrShowReason(const RoomSmallUnitVO& seat) const {
    return model()->isOpenPos(seat.pos);
}

bool CopyRoomWin::mayCloseOrShowReason(const RoomSmallUnitVO& seat) const {
    // The militia's seat can't be closed. The refusal shows no message.
    return seat.userId != MILITIA_ID;
}

void CopyRoomWin::addDungeonParts() {
    // One container for each form lets draw show or hide all its parts with a single call.
    dungeonParts = add(make<Container>());
    imgDungeon = dungeonParts->add(picture("copy/icon-1001", "rooms"), 29, 28, 93, 93);
    dungeonParts->add(picture("copy/border1", "rooms"), 25, 24, 101, 101);
    dungeonParts->add(panel(Panel::PANEL_EIGHTTEEN), 126, 29, 150, 32);
    lblRoomId = dungeonParts->add(label("font18_bold"), 136, 34);
    btnChange = dungeonParts->add(button("blue40"), 128, 67, 148, 50)->onTap(this, [this] {
        dispatch("changeCopy");
    });
    btnChange->setName("changeCopy");
    btnChange->setIcon(texture("genghuanfuben", "rooms"));
    lblDungeonsLeft = dungeonParts->add(paragraph("font20_bold"), 34, 516, 370);
    dungeonParts->add(label(18, 0xC9B48E, text("copy_countclear")), 34, 549);
}

void CopyRoomWin::addTreasureParts() {
    treasureParts = add(make<Container>());
    imgTreasure = treasureParts->add(picture("cangbaotu/star1", "rooms"), 29, 28, 93, 93);
    treasureParts->add(picture("cangbaotu/title-bg", "rooms"), 25, 24, 101, 101);
    treasureParts->add(panel(Panel::PANEL_EIGHTTEEN), 132, 24, 474, 101);
    const auto awards =
        treasureParts->add(make<List>(cells<CopyTreasureItemRender>(), Row{.gap = 8}), 143, 32, 452, 84);
    // The list is bound to the model's collection, so showTreasure does not have to pass on the
    // rewards.
    awards->setDataProvider(model()->lcCopyAwardCollection);
    treasureParts->add(picture("title/cangbao", "modulesUI"), 660, 22);
    treasureParts->add(label(18, Ink::PLAIN, text("copy_xunbaoTip")), 34, 534);
}

void CopyRoomWin::addInvitePanel() {
    const RoomSession& session = *model()->session;
    const auto invitePanel =
        add(make<InvitePartnerCanvas>(session.onlinePlayers, session.friends, session.assistants), 642, 80);
    invitePanel->on("invitePlayerList", this, [this] { bubble("invitePlayerListRequest"); });
    invitePanel->on("invitePlayer", this, &CopyRoomWin::onInvite);
}

void CopyRoomWin::setAnimated(bool isOn) {
    constexpr double STEP_SECONDS = 1.0 / 12;
    // The old timer is cancelled first. Otherwise two calls with true would leave two timers
    // running, and the lights would flicker at double speed.
    if (flickerTimer)
        flickerTimer->cancel();
    if (!isOn)
        return;
    flickerTimer = every(STEP_SECONDS, this, [this] {
        // In a hidden window the timer keeps running, but flickerSeconds stands still.
        if (!isVisible())
            return;
        flickerSeconds += STEP_SECONDS;
        // The frequency grows by 2.3 before each torch uses it: 9.3 for the first, 11.6 for the
        // second. So they don't flicker in step. Their alpha stays between 0.5 and 0.8, that of
        // the rays between 0.5 and 1.
        double frequency = 7;
        for (const auto& torch : torches)
            torch->setAlpha(0.65 + 0.15 * std::sin(flickerSeconds * (frequency += 2.3)) *
                                       std::cos(flickerSeconds * 2.9));
        buttonRays->setAlpha(0.75 + 0.25 * std::sin(flickerSeconds * 3.9));
    });
}

void CopyRoomWin::draw() {
    RoomWin::draw();
    // Draws for other reasons, and those without room data, end here. The code below may therefore
    // dereference copyRoomData().
    if (!isInvalid(Flag::Data) || !model()->copyRoomData())
        return;
    const bool isTreasureRoom = isTreasureCave(model()->copyId());
    dungeonParts->setVisible(!isTreasureRoom);
    treasureParts->setVisible(isTreasureRoom);
    isTreasureRoom ? showTreasure() : showDungeon();
    showScene(sceneOf(model()->copyId()));
    showMainButton(texture("battle", "wordart"));
    const RoomSmallJingVO& room = *model()->copyRoomData();
    // The rays point the owner to the main button once the room is idle and everybody is ready.
    buttonRays->setVisible(room.state == RoomSmallJingVO::IDLE && room.isOwner &&
                           model()->session->isEverybodyReady());
}

void CopyRoomWin::showScene(int scene) {
    // The exchange stores the new scene and returns the old one. Going from 0 to 3 loads
    // "rooms/3.jpg"; a second call with 3 returns here, so the picture isn't loaded again at each
    // change of the room. Scene 0 leaves the container empty.
    if (std::exchange(shownScene, scene) == scene)
        return;
    scenery->disposeChildren();
    if (scene != 0)
        scenery->add(pictureFile("rooms/" + std::to_string(scene) + ".jpg"));
}

void CopyRoomWin::showDungeon() {
    const RoomSmallJingVO& room = *model()->copyRoomData();
    const auto dungeon = DataManager::getCopyByID(room.copyId);
    // An unknown dungeon clears the picture, so that the one of an earlier room doesn't stay.
    imgDungeon->setTexture(dungeon ? texture("copy/icon-" + dungeon->iconId, "rooms") : nullptr);
    lblRoomId->setText(text("fangjian") + std::to_string(room.roomId));
    btnChange->setVisible(room.isOwner == 1);
    // The player may have no entry in the session. The count is then blank.
    const auto* playerEntry = model()->session->playerEntry();
    lblDungeonsLeft->setText(
        playerEntry ? dungeonsLeftText(playerEntry->curActiveNum, playerEntry->maxActiveNum) : "");
}

void CopyRoomWin::showTreasure() {
    const auto map = DataManager::treasureMap.find(model()->copyId());
    const bool hasMap = map != DataManager::treasureMap.end();
    imgTreasure->setTexture(hasMap ? texture("cangbaotu/" + map->second->iconId, "rooms") : nullptr);
}

bool CopyRoomWin::mayFightOrShowReason() const {
    if (!model()->hasDungeonsLeft())
        CustomAlert::show(text("copy_jinrifubencishuyiyongwan"));
    return model()->hasDungeonsLeft();
}

void CopyRoomWin::onInvite(Event& event) {
    // This test comes first, so in the first dungeon the player reads this one message and
    // mayInviteOrShowReason is not asked.
    if (model()->copyId() == FIRST_DUNGEON_ID)
        CustomAlert::show(REAL_PARTNER_REFUSAL);
    else if (mayInviteOrShowReason())
        bubbleRequest("invitePlayerRequest",
                      {{"invite_id", event.data["userId"]}, {"isPartner", event.data["isPartner"]}});
}

}  // namespace game::copy
