// Builds the layers of the board, calculates positions, and finds units.
#include "game/modules/battle/board/BattleFormation.h"

#include <algorithm>

#include "engine/display/Foreground.h"
#include "engine/display/Touch.h"
#include "game/controls/Create.h"
#include "game/controls/IdleClock.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/fighters/BattleFactory.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/controls/fighters/ParticleLayer.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/hand/BattleCardTip.h"
#include "game/modules/battle/hud/BattleHeroInfo.h"
#include "game/records/common/SettingData.h"
#include "game/utils/Logger.h"

namespace game::battle {

namespace {

// The distance from one cell to the next includes the gap: 92 + 4 = 96 pixels across and 105 + 4 =
// 109 down. Positions and the search for a touched cell share these steps and must stay in
// agreement.
constexpr double STEP_X = BattleFormation::CELL_WIDTH + BattleFormation::HGAP;
constexpr double STEP_Y = BattleFormation::CELL_HEIGHT + BattleFormation::VGAP;

// Returns blue for the player's own side, which can be the left or the right one, and red for the enemy's
// side. The two columns in the middle belong to no side and are brown.
Colour colourOfSide(int column, bool isOwnSideLeft) {
    constexpr Colour OWN = 0x74B4FF, ENEMY = 0xFF7A6A, MIDDLE = 0xC8AA80;
    if (column > 3 && column < 6)
        return MIDDLE;
    // Both tests must agree: if the player's side is the right one, column 7 gives false == false
    // and is blue, while column 2 gives true == false and is red.
    return (column <= 3) == isOwnSideLeft ? OWN : ENEMY;
}

}  // namespace

// At least one row always remains, so the upper limit in cellOf() cannot become negative.
BattleFormation::BattleFormation(int rowCount, int columns)
    : rowCount_(std::clamp(rowCount, 1, BattleModel::MAX_ROWS)), columns(columns) {
    // No gap follows the last cell, so ten columns are 10 * 96 - 4 = 956 pixels wide.
    setSize(columns * STEP_X - HGAP, rowCount_ * STEP_Y - VGAP);
}

BattleFormation::~BattleFormation() = default;

void BattleFormation::initialize() {
    setName("formation");
    grid = add(make<Container>());
    grid->setName("grid");
    grid->setAlpha(DataManager::settingData->isShowBattleGrid ? 1 : 0);
    grid->on("touch", this, &BattleFormation::onGridTouch);
    gridControl = add(make<Container>());
    // With type 1, one listener on the whole layer follows the finger across the highlights. With
    // type 2, addHighlight() gives each highlight its own listener instead.
    if (BattleModel::infoData->dorpCardType == 1)
        gridControl->on("touch", this, &BattleFormation::onHighlightsTouch);
    groundLayer = add(make<ParticleLayer>());
    const auto figures = add(make<Scene>());
    for (int row = 0; row < rowCount_; ++row) {
        // The outer columns stay empty here. createFigure() adds the picture of such a cell when
        // its general joins.
        for (int column = 1; column < columns - 1; ++column)
            addCellPicture({row, column});
        // There must be one layer for each row, because placeUnit() uses the row as the index.
        // When a unit changes its row, it moves to another layer.
        rowLayers.push_back(figures->add(make<Container>()));
    }
    airLayer = add(make<ParticleLayer>());
    pictureKeeper = add(make<Container>());
    // Each landscape has a picture for one of the two.
    const Callback<> addFloatingThing(this, [this] {
        groundLayer->addFloatingThing("falling/" + model()->battleBg, contentBounds(), 30);
        groundLayer->addFloatingThing("rising/" + model()->battleBg, contentBounds(), -24);
    });
    make<IdleClock>(this)->add(make<DelayedCall>(0.2, addFloatingThing, -1).get());
    frame = add(make<NineSlice>(optionalTexture("battle", "selected"), Rect{7, 7, 47, 88}));
    frame->setName("selection");
    // The frame lies over the highlighted cells and would otherwise take the touches meant for
    // them.
    frame->setTouchable(false);
    frame->setVisible(false);
}

void BattleFormation::addCellPicture(Cell cell) {
    const Point corner = cornerOf(cell);
    // The attackers stand on the left, so isAttack also tells whether the left side is the
    // player's.
    grid->add(picture("cell", "sceneIcons"), corner.x - 0.5, corner.y)
        ->setTint(colourOfSide(cell.column, model()->isAttack));
}

double BattleFormation::playRate() const {
    return BattleModel::playRate;
}

bool BattleFormation::hasUnitOrHighlightIn(const Rect& area) const {
    // How far a figure and its numbers reach from the middle of their cell, in pixels.
    constexpr double HALF_WIDTH = 36, HALF_HEIGHT = 45;
    // Enlarging the area once lets a test of the cell's middle replace a test of the whole figure.
    // An area from x = 80 to 110 grows to 44 to 146 and so reaches the middles of columns 0 (46)
    // and 1 (142).
    const Rect nearbyArea{area.x - HALF_WIDTH, area.y - HALF_HEIGHT, area.width + 2 * HALF_WIDTH,
                          area.height + 2 * HALF_HEIGHT};
    const auto isInside = [&](Cell cell) { return nearbyArea.contains(getPos(cell.row, cell.column)); };
    // A walking unit already counts at its destination, because placeUnit() changes the occupied
    // cell before the movement starts.
    return std::ranges::any_of(occupants, [&](const auto& one) { return isInside(one.first); }) ||
           std::ranges::any_of(highlights,
                               [&](const auto& one) { return one->isVisible() && isInside(one->cell()); });
}

void BattleFormation::closeOverlays() {
    BattleHeroInfo::close();
    BattleCardTip::close();
    CardTip::close();
    for (const auto& general : generals)
        general->stopTalking();
}

void BattleFormation::onDispose() {
    // This must come before the lists are cleared, because it goes through the generals to end
    // their speech.
    closeOverlays();
    units.clear();
    occupants.clear();
    generals.clear();
    View::onDispose();
}

// Positions -------------------------------------------------------------------------------------------------

Point BattleFormation::getPos(double row, double col) {
    // For row 1 and column 2 this gives x = 46 + 192 = 238 and y = 52.5 + 109 = 161.5. Column 2.5
    // gives x = 286, halfway to column 3.
    return {CELL_WIDTH / 2 + STEP_X * col, CELL_HEIGHT / 2 + STEP_Y * row};
}

Point BattleFormation::getPos(const BattleActionData& data) const {
    const Cell cell = cellOf(data);
    return getPos(cell.row, cell.column);
}

Cell BattleFormation::cellOf(const BattleActionData& data) const {
    // The row comes from pos_y and the column from pos_x. With ten columns, a pos_x of 12 becomes
    // 9. placeUnit() relies on these limits when it picks the layer of a row.
    return {std::clamp(data.pos_y, 0, rowCount_ - 1), std::clamp(data.pos_x, 0, columns - 1)};
}

// showFrame() also passes a number of rows and columns here, to turn it into a size in pixels.
Point BattleFormation::cornerOf(Cell cell) {
    return {STEP_X * cell.column, STEP_Y * cell.row};
}

Point BattleFormation::getDropPos(int row, int col) const {
    return toStage(cornerOf({row, col}));
}

// Units -----------------------------------------------------------------------------------------------------

BattleRoleAnimation* BattleFormation::findAnimation(int tid) const {
    // The map keeps the ownership. deadAction() removes the entry while the unit is still fading,
    // so a dying unit can no longer be found here.
    const auto found = units.find(tid);
    return found == units.end() ? nullptr : found->second.get();
}

BattleRoleAnimation* BattleFormation::findOrLog(int tid, std::string_view logText) const {
    BattleRoleAnimation* unit = findAnimation(tid);
    if (!unit)
        Logger::log(std::string(logText) + std::to_string(tid));
    return unit;
}

BattleRoleAnimation* BattleFormation::getAnimation(int tid, bool beTop) {
    BattleRoleAnimation* unit = findOrLog(tid, "获取场上不存在的士兵tid:");
    if (unit && beTop)
        unit->parent()->bringToFront(unit);
    return unit;
}

BattleUserAnimation* BattleFormation::getUserAnimationByID(int id) const {
    // This compares the id of the player, not the tid of the unit. It finds nobody until the
    // player's general has joined.
    const auto found =
        std::ranges::find(generals, id, [](const auto& general) { return general->userData()->id; });
    return found == generals.end() ? nullptr : found->get();
}

BattleActionData* BattleFormation::getUserData(int id) const {
    const BattleUserAnimation* general = getUserAnimationByID(id);
    return general ? general->data() : nullptr;
}

void BattleFormation::setUserRoundTime(int userid, int time) {
    if (BattleUserAnimation* general = getUserAnimationByID(userid))
        general->setTime(time);
}

void BattleFormation::resetUserRoundTime() {
    for (const Ref<BattleUserAnimation>& general : generals)
        general->setTime(0);
}

void BattleFormation::setSpeend() {
    for (const auto& [tid, unit] : units) {
        // The rate is calculated from the constant FPS and not from the current value, so repeated
        // calls do not add up. Units that join later get their rate in joinAction().
        unit->mc()->setFps(BattleFactory::FPS * playRate());
        unit->setRate(playRate());
    }
}

void BattleFormation::onGridTouch(Event& event) {
    const Touch& touch = Touch::of(event);
    if (!touch.endedOver(*grid))
        return;
    const Point position = touch.positionIn(*grid);
    // The division drops the fraction: the point (200, 120) gives column 200 / 96 = 2 and row 120
    // / 109 = 1. A point in a gap would count for the cell to its left or above it.
    const auto found =
        occupants.find({static_cast<int>(position.y / STEP_Y), static_cast<int>(position.x / STEP_X)});
    if (found == occupants.end())
        return;
    if (BattleRoleAnimation* unit = getAnimation(found->second->tid))
        showDetails(*unit);
}

void BattleFormation::showDetails(BattleRoleAnimation& unit) {
    if (const auto* general = dynamic_cast<BattleUserAnimation*>(&unit)) {
        // A general who faces left stands on the right side, so his details start 300 pixels to
        // the left of him instead of 20 to the right.
        const Point offset{unit.data()->direction < 0 ? -300.0 : 20.0, -50};
        BattleHeroInfo::show(*general->userData(), toStage(unit.currPos() + offset));
    } else {
        BattleCardTip::show(unit.tipData.card, unit.tipData.userName, unit.tipData.buffs);
    }
}

}  // namespace game::battle
