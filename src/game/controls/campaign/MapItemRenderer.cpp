#include "game/controls/campaign/MapItemRenderer.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/records/common/NpcInfoData.h"

namespace game {

namespace {

constexpr int PICTURES = 7;
constexpr Point MIDDLE{82, 120};
constexpr double STAMP_SCALE = 0.84;
constexpr Colour WHITE = 0xFFFFFF, BEATEN = 0xD8CFC0, CLOSED_PICTURE = 0x5C688C, CLOSED_BOARD = 0xA8B0CC;

Colour towardsWhite(Colour colour, double share) {
    Colour mixed = 0;
    for (const int shift : {0, 8, 16})
        mixed |= static_cast<Colour>(std::lerp(colour >> shift & 0xFF, 0xFF, share)) << shift;
    return mixed;
}

void stop(const Ref<Tween>& motion) {
    if (motion)
        motion->cancel();
}

}  // namespace

void MapItemRenderer::initialize() {
    board = add(make<Container>());
    imgNodeBg = board->add(picture("node-skin", "worldMap"), 16, 12);
    imgNode = board->add(make<Image>(), 22, 45);
    pnlNode = board->add(panel(Panel::PANEL_EIGHTTEEN), 25, 164, 114, 28);
    lblTips = board->add(label({.size = 18, .bold = true}));
    imgPass = centreOn(board->add(picture("pass", "worldMap")), MIDDLE);
    imgPass->centrePivot();
    imgPass->setRotation(-10);
    lock = board->add(picture("map/lock", "modulesUI"));
    mapBtn = add(button("red80"), 16, 172, 88, 64)->onTap(this, &MapItemRenderer::clickHandler);
    imgBattle = centreOn(add(picture("map/fight", "modulesUI")), {60, 202});
    imgBattle->setTouchable(false);
    numberPlate = add(panel(Panel::PANEL_EIGHTTEEN), 107, 194, 56, 28);
    btnNumTips = add(label("font18_bold"));
    setAllVisible(false, imgNode, imgPass, lock);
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
    const auto stage = dataVO();
    if (!stage)
        return;
    const auto npc = DataManager::getNpcInfoByID(stage->id);
    const std::string variant = std::to_string(stage->num_id % PICTURES + 1);
    imgNode->setTexture(npc ? texture(npc->res + "/" + npc->res + "_" + variant, "worldMap") : nullptr);
    imgNode->setVisible(true);
    lblTips->setText(npc ? npc->name : "");
    showState(*stage);
    commitSelect();
}

void MapItemRenderer::showState(const ArmyInfoData& stage) {
    const Ref<ArmyInfoData> before = std::exchange(shown, stage.clone());
    const bool isSame = before && before->id == stage.id;
    if (isSame && before->open == stage.open && before->is_beat == stage.is_beat)
        return;
    isNewStage = !isSame;
    stop(stamping);
    stop(unlocking);
    setTouchable(stage.open);
    setDaylight(stage.open ? 1 : 0);
    lock->setVisible(!stage.open);
    imgPass->setVisible(stage.is_beat);
    imgPass->setScale(STAMP_SCALE);
    if (stage.is_beat)
        imgNode->setTint(BEATEN);
    if (isSame && stage.is_beat && !before->is_beat)
        stampIt();
    if (isSame && stage.open && !before->open)
        unlock();
}

void MapItemRenderer::stampIt() {
    imgPass->setScale(STAMP_SCALE * 1.6);
    stamping = scaleTo(imgPass.get(), STAMP_SCALE, 0.16, ease::in);
}

void MapItemRenderer::unlock() {
    lock->setVisible(true);
    setDaylight(0);
    unlocking = tween(this, 0.4);
    unlocking->setDelay(0.16)
        ->animate([] { return 0.0; }, [this](double share) { setDaylight(share); }, 1)
        ->onComplete(this, [this] { lock->setVisible(false); });
}

// `share` is 0 for a locked mission and 1 for an open one. In between, the colours return while the lock
// falls and fades.
void MapItemRenderer::setDaylight(double share) {
    imgNode->setTint(towardsWhite(CLOSED_PICTURE, share));
    imgNodeBg->setTint(towardsWhite(CLOSED_BOARD, share));
    lblTips->setAlpha(std::lerp(0.65, 1, share));
    lock->setAlpha(1 - share);
    centreOn(lock, {MIDDLE.x, MIDDLE.y + 30 * share});
}

void MapItemRenderer::modeOne() {
    setAllVisible(false, mapBtn, imgBattle, numberPlate);
    mapBtn->setName("");
    btnNumTips->setText("");
    lblTips->setTextFormat(18, WHITE, true);
    raiseBoard(0);
}

void MapItemRenderer::modeTwo() {
    setAllVisible(true, mapBtn, imgBattle, numberPlate);
    mapBtn->setName("fight");
    if (const auto stage = dataVO())
        btnNumTips->setText("(" + std::to_string(stage->num_id) + "/" + std::to_string(stage->count_id) +
                            ")");
    centreIn(btnNumTips, numberPlate->bounds());
    lblTips->setTextFormat(18, Ink::ACCENT, true);
    raiseBoard(RISE);
}

// A cell that shows another mission than before does not animate the board.
void MapItemRenderer::raiseBoard(double height) {
    centreIn(lblTips, pnlNode->bounds());
    stop(rising);
    if (std::exchange(isNewStage, false))
        board->setY(-height);
    else if (board->y() != -height)
        rising = moveTo(board.get(), 0, -height, 0.18, ease::outBack);
}

void MapItemRenderer::clickHandler() {
    const auto stage = dataVO();
    if (const auto npc = stage ? DataManager::getNpcInfoByID(stage->id) : nullptr)
        dispatch("fightNpc",
                 Value::object({{"hero_order_id", npc->id}, {"type_army", 1}, {"map_id", npc->map_id}}));
}

}  // namespace game
