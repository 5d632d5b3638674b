/*
 * Draws one mission as a board with a picture, a name and marks for won and locked. New data
 * passes through showState(), which compares it with a copy of the last mission and animates only
 * real changes, and then through one of two modes for the selection. The selected cell raises its
 * board and shows a fight button, whose tap raises "fightNpc". A cell can be given another mission
 * at any time, so each animation is cancelled before its parts are set again.
 */
#include "game/controls/campaign/MapItemRenderer.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/records/common/NpcInfoData.h"

namespace game {

namespace {

constexpr int PICTURE_COUNT = 7;
constexpr Point MIDDLE{82, 120};
constexpr double STAMP_SCALE = 0.84;
constexpr Colour WHITE = 0xFFFFFF, WON_PICTURE_TINT = 0xD8CFC0, CLOSED_PICTURE_TINT = 0x5C688C,
                 CLOSED_BOARD_TINT = 0xA8B0CC;

// Mixes each colour channel with 255. For 0x5C688C and a share of 0.5, the result is 0xADB3C5. The
// share must stay between 0 and 1, or a channel would spill into its neighbour.
Colour towardsWhite(Colour colour, double share) {
    Colour mixed = 0;
    for (const int shift : {0, 8, 16})
        mixed |= static_cast<Colour>(std::lerp(colour >> shift & 0xFF, 0xFF, share)) << shift;
    return mixed;
}

void cancelTween(const Ref<Tween>& running) {
    if (running)
        running->cancel();
}

}  // namespace

void MapItemRenderer::initialize() {
    // Only what is added to the board rises with it. The fight button and the number plate belong
    // to the cell and stay in place.
    board = add(make<Container>());
    imgBoard = board->add(picture("node-skin", "worldMap"), 16, 12);
    imgOpponent = board->add(make<Image>(), 22, 45);
    opponentPlate = board->add(panel(Panel::PANEL_EIGHTTEEN), 25, 164, 114, 28);
    lblOpponent = board->add(label({.size = 18, .bold = true}));
    imgWonStamp = centreOn(board->add(picture("pass", "worldMap")), MIDDLE);
    // With the pivot in its centre, the stamp turns and scales around its middle.
    imgWonStamp->centrePivot();
    imgWonStamp->setRotation(-10);
    imgLock = board->add(picture("map/lock", "modulesUI"));
    btnFight = add(button("red80"), 16, 172, 88, 64)->onTap(this, &MapItemRenderer::clickHandler);
    imgBattle = centreOn(add(picture("map/fight", "modulesUI")), {60, 202});
    imgBattle->setTouchable(false);
    numberPlate = add(panel(Panel::PANEL_EIGHTTEEN), 107, 194, 56, 28);
    lblNumber = add(label("font18_bold"));
    setAllVisible(false, imgOpponent, imgWonStamp, imgLock);
}

void MapItemRenderer::draw() {
    BaseListItemRenderer::draw();
    if (isInvalid(Flag::Selected))
        commitSelect();
}

Ref<ArmyInfoData> MapItemRenderer::dataVO() const {
    return data().to<ArmyInfoData>();
}

void MapItemRenderer::commitSelect() {
    if (dataVO())
        isSelected() ? modeTwo() : modeOne();
}

void MapItemRenderer::commitData() {
    const auto mission = dataVO();
    if (!mission)
        return;
    const auto npc = DataManager::getNpcInfoByID(mission->id);
    // Spreads the missions over the pictures 1 to 7: num_id 6 gives 7, 7 gives 1 and 9 gives 3.
    const std::string variant = std::to_string(mission->num_id % PICTURE_COUNT + 1);
    imgOpponent->setTexture(npc ? texture(npc->res + "/" + npc->res + "_" + variant, "worldMap") : nullptr);
    imgOpponent->setVisible(true);
    lblOpponent->setText(npc ? npc->name : "");
    showState(*mission);
    commitSelect();
}

void MapItemRenderer::showState(const ArmyInfoData& mission) {
    // A clone is kept because the same record may be changed in place, and the comparison would
    // then find no difference.
    const Ref<ArmyInfoData> previousMission = std::exchange(lastMission, mission.clone());
    const bool isSameMission = previousMission && previousMission->id == mission.id;
    // Nothing changed, so an animation that is still running can finish.
    if (isSameMission && previousMission->open == mission.open && previousMission->is_beat == mission.is_beat)
        return;
    showsOtherMission = !isSameMission;
    cancelTween(stampTween);
    cancelTween(unlockTween);
    setTouchable(mission.open);
    // This also tints the opponent's picture, so the tint for a won mission has to follow it.
    setBrightness(mission.open ? 1 : 0);
    imgLock->setVisible(!mission.open);
    imgWonStamp->setVisible(mission.is_beat);
    imgWonStamp->setScale(STAMP_SCALE);
    if (mission.is_beat)
        imgOpponent->setTint(WON_PICTURE_TINT);
    // Only a change within the same mission is animated. A cell that gets its first or another
    // mission shows the final state at once.
    if (isSameMission && mission.is_beat && !previousMission->is_beat)
        animateStamp();
    if (isSameMission && mission.open && !previousMission->open)
        animateUnlocking();
}

void MapItemRenderer::animateStamp() {
    // Starts at 1.344 and shrinks to 0.84, as if the stamp were pressed on.
    imgWonStamp->setScale(STAMP_SCALE * 1.6);
    stampTween = scaleTo(imgWonStamp.get(), STAMP_SCALE, 0.16, ease::in);
}

void MapItemRenderer::animateUnlocking() {
    // showState() has already set the look of an open mission. Go back to the locked look, from
    // which the tween starts after its delay.
    imgLock->setVisible(true);
    setBrightness(0);
    unlockTween = tween(this, 0.4);
    unlockTween->setDelay(0.16)
        ->animate([] { return 0.0; }, [this](double share) { setBrightness(share); }, 1)
        ->onComplete(this, [this] { imgLock->setVisible(false); });
}

// `share` is 0 for a locked mission and 1 for an open one. In between, the colours return while the lock
// falls and fades.
void MapItemRenderer::setBrightness(double share) {
    // At a share of 0.5, the name has an alpha of 0.825, and the lock is half transparent and 15
    // below the middle.
    imgOpponent->setTint(towardsWhite(CLOSED_PICTURE_TINT, share));
    imgBoard->setTint(towardsWhite(CLOSED_BOARD_TINT, share));
    lblOpponent->setAlpha(std::lerp(0.65, 1, share));
    imgLock->setAlpha(1 - share);
    centreOn(imgLock, {MIDDLE.x, MIDDLE.y + 30 * share});
}

// The look of a cell that is not selected. The button loses its name here, so only a selected cell
// has a button called "fight".
void MapItemRenderer::modeOne() {
    setAllVisible(false, btnFight, imgBattle, numberPlate);
    btnFight->setName("");
    lblNumber->setText("");
    lblOpponent->setTextFormat(18, WHITE, true);
    raiseBoard(0);
}

void MapItemRenderer::modeTwo() {
    setAllVisible(true, btnFight, imgBattle, numberPlate);
    btnFight->setName("fight");
    if (const auto mission = dataVO())
        lblNumber->setText("(" + std::to_string(mission->num_id) + "/" + std::to_string(mission->count_id) +
                           ")");
    // Centring depends on the size of the text, so the text is set first. The same holds for the
    // opponent's name, which raiseBoard() centres after the change of format.
    centreIn(lblNumber, numberPlate->bounds());
    lblOpponent->setTextFormat(18, Ink::ACCENT, true);
    raiseBoard(RISE_HEIGHT);
}

// A cell that shows another mission than before does not animate the board.
void MapItemRenderer::raiseBoard(double height) {
    centreIn(lblOpponent, opponentPlate->bounds());
    // An earlier tween would go on moving the board to its old height.
    cancelTween(riseTween);
    // The mark is used up here, so the next change of selection is animated again.
    if (std::exchange(showsOtherMission, false))
        board->setY(-height);
    else if (board->y() != -height)
        riseTween = moveTo(board.get(), 0, -height, 0.18, ease::outBack);
}

// Without a mission, or if its opponent is unknown, a tap does nothing.
void MapItemRenderer::clickHandler() {
    const auto mission = dataVO();
    if (const auto npc = mission ? DataManager::getNpcInfoByID(mission->id) : nullptr)
        dispatch("fightNpc", {{"hero_order_id", npc->id}, {"type_army", 1}, {"map_id", npc->map_id}});
}

}  // namespace game
