// Highlights the cells on which the player can use a card, or from which he can remove a unit, and lets him
// choose one.
#include <algorithm>

#include "engine/display/DragDrop.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/records/battle/DropTipType.h"
#include "game/records/common/SettingData.h"

namespace game::battle {

// Finding the cells -----------------------------------------------------------------------------------------

std::vector<Cell> BattleFormation::cellsFor(int type) const {
    const bool isAttacker = model()->isAttack;
    // Attackers face right (1) and defenders face left (-1). The direction of a unit therefore
    // tells its side, and no list of players is needed.
    const int ownDirection = isAttacker ? 1 : -1;
    std::vector<Cell> cells;
    switch (type) {
        case DropTipType::SEND_CARD:
            // These columns assume a board of ten: 0 and 9 hold the generals, and 4 and 5 belong
            // to neither side.
            return isAttacker ? freeCells(1, 3) : freeCells(6, 8);
        case DropTipType::SEND_WALL_CARD:
            // The cells of the player's own side come first and the middle ones follow.
            // getDropGrid() counts the highlights in this order.
            cells = cellsFor(DropTipType::SEND_CARD);
            std::ranges::copy(freeCells(4, 5), std::back_inserter(cells));
            return cells;
        case DropTipType::UNLIMIT:
            // Unlike freeCells(), this includes occupied cells, but still leaves out the generals'
            // columns.
            for (int row = 0; row < rowCount_; ++row)
                for (int column = 1; column < columns - 1; ++column)
                    cells.push_back({row, column});
            return cells;
        case DropTipType::ENEMY_ARMY:
            return unitCells([&](const auto& unit) { return unit.direction != ownDirection; });
        case DropTipType::FRIEND_ARMY:
            return unitCells([&](const auto& unit) { return unit.direction == ownDirection; });
        case DropTipType::ALL_ARMY:
            return unitCells([](const auto&) { return true; });
        case DropTipType::OWN_ARMY:
            // This is narrower than FRIEND_ARMY, which also includes the units of other players on
            // the same side.
            return unitCells([&](const auto& unit) { return unit.userid == model()->ownerID; });
        case DropTipType::ENEMY_USER:
            return generalCells(!isAttacker);
        case DropTipType::FRIEND_USER:
            return generalCells(isAttacker);
        default:
            return cells;
    }
}

std::vector<Cell> BattleFormation::freeCells(int firstColumn, int lastColumn) const {
    std::vector<Cell> cells;
    for (int row = 0; row < rowCount_; ++row)
        for (int column = firstColumn; column <= lastColumn; ++column)
            if (!occupants.contains({row, column}))
                cells.push_back({row, column});
    return cells;
}

std::vector<Cell> BattleFormation::unitCells(
    const std::function<bool(const BattleActionData&)>& matches) const {
    std::vector<Cell> cells;
    // Generals are excluded by their column and not by their card type. `matches` gets the step
    // that put the unit on its cell, which may be older than the unit's latest step.
    for (const auto& [cell, unit] : occupants)
        if (cell.column > 0 && cell.column < columns - 1 && matches(*unit))
            cells.push_back(cell);
    return cells;
}

std::vector<Cell> BattleFormation::generalCells(bool ofAttackers) const {
    std::vector<Cell> cells;
    for (const Ref<BattleUserData>& user : ofAttackers ? model()->akUsers : model()->dfUsers)
        if (const Cell cell{user->pos_y, user->pos_x}; occupants.contains(cell))
            cells.push_back(cell);
    return cells;
}

Cell BattleFormation::nearestSoldier(Cell cell) const {
    const std::vector<Cell> cells = cellsFor(DropTipType::ALL_ARMY);
    const auto distance = [cell](Cell other) {
        // Rows and columns count alike: from row 1, column 2, a soldier at row 0, column 3 is 2
        // away and one at row 1, column 5 is 3 away. If two are equally near, the first in the
        // list wins.
        return std::abs(other.row - cell.row) + std::abs(other.column - cell.column);
    };
    const auto nearest = std::ranges::min_element(cells, {}, distance);
    return nearest == cells.end() ? cell : *nearest;
}

// Highlighting the cells ------------------------------------------------------------------------------------

void BattleFormation::showDropTips(int type) {
    // Old highlights are used again. Without this call, those beyond the new number of cells would
    // stay visible from the last time.
    hideHighlights();
    const std::vector<Cell> cells = cellsFor(type);
    while (highlights.size() < cells.size())
        addHighlight();
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const Point corner = cornerOf(cells[i]);
        highlights[i]->place(corner.x, corner.y);
        highlights[i]->setCell(cells[i]);
        highlights[i]->setVisible(true);
        highlights[i]->startFade(playRate());
    }
    // The grid is shown while the player chooses, even if the setting hides it. hideDropTips()
    // goes back to the setting.
    grid->setAlpha(1);
    dispatch("ShowDropGrid");
}

void BattleFormation::hideDropTips() {
    hideHighlights();
    frame->setVisible(false);
    grid->setAlpha(DataManager::settingData->isShowBattleGrid ? 1 : 0);
    dispatch("HideDropGrid");
}

// This raises no event, so that showDropTips() can replace the highlights without announcing that
// they have disappeared.
void BattleFormation::hideHighlights() {
    for (const Ref<BattleQuad>& highlight : highlights) {
        highlight->setVisible(false);
        highlight->stopFade();
    }
}

void BattleFormation::addHighlight() {
    // The listeners below keep this pointer. It stays valid when the vector grows, because the
    // vector holds references and not the objects, and highlights are hidden instead of removed.
    BattleQuad* highlight = highlights.emplace_back(gridControl->add(make<BattleQuad>())).get();
    highlight->on("dragEnter", this, [this, highlight](Event& event) {
        // A card that no cell accepts returns to the hand.
        if (!Drag::of(event).has("BattleCard") || !canChoose(*highlight))
            return;
        Drag::of(event).accept();
        handlePointer(highlight, false);
    });
    highlight->on("dragExit", this, [this] { handlePointer(nullptr, false); });
    highlight->on("dragDrop", this, [this, highlight] { handlePointer(highlight, true); });
    if (BattleModel::infoData->dorpCardType == 2)
        highlight->on("touch", this, [this, highlight](Event& event) {
            // While the finger is down this only moves the frame. Lifting it chooses the cell.
            handlePointer(highlight, Touch::of(event).ended());
        });
}

BattleQuad* BattleFormation::getDropGrid(int index) const {
    const int last = static_cast<int>(highlights.size()) - 1;
    // Hidden highlights count too, so the result may be one left from an earlier, longer list. A
    // negative index gives the first.
    return last < 0 ? nullptr : highlights[static_cast<std::size_t>(std::clamp(index, 0, last))].get();
}

// Choosing a cell -------------------------------------------------------------------------------------------

void BattleFormation::onHighlightsTouch(Event& event) {
    const Touch& touch = Touch::of(event);
    // The finger may slide from cell to cell, so the highlight under it is searched anew for each
    // event. If it is lifted beside them all, only the frame disappears.
    const auto touched = std::ranges::find_if(highlights, [&](const auto& highlight) {
        return highlight->isVisible() && touch.isOver(*highlight);
    });
    handlePointer(touched == highlights.end() ? nullptr : touched->get(), touch.ended());
}

bool BattleFormation::canChoose(const BattleQuad& highlight) const {
    const auto isAllowedCell = [this](const auto& other) {
        // Hiding a highlight does not reset its name. Without the test for visibility, an old
        // highlight could therefore block all the others.
        return other->isVisible() && other->name() == allowedCell;
    };
    return highlight.isVisible() &&
           (highlight.name() == allowedCell || std::ranges::none_of(highlights, isAllowedCell));
}

void BattleFormation::handlePointer(const BattleQuad* highlight, bool isChosen) {
    // Hiding the frame first means that every early return, including the null from "dragExit",
    // leaves no frame behind.
    frame->setVisible(false);
    if (!highlight || !canChoose(*highlight))
        return;
    if (isChosen)
        chooseCell(highlight->cell());
    else
        showFrame(highlight->cell());
}

void BattleFormation::showFrame(Cell cell) {
    int areaColumns = Value(tipsType).toInt();
    // Without a comma, find() returns npos, and adding 1 gives 0. The whole text is then read
    // again, so "2" means two columns and two rows.
    int areaRows = Value(tipsType.substr(tipsType.find(',') + 1)).toInt();
    if (tipsType == "3,3") {
        // The chosen cell becomes the middle of the area: for row 2, column 4, the frame starts at
        // row 1, column 3.
        cell = {cell.row - 1, cell.column - 1};
    } else if (areaRows >= rowCount_) {
        // An area as high as the board cannot start lower than the top row. On three rows, "1,5"
        // covers rows 0 to 2 of the column, whichever row is pointed at.
        cell.row = 0;
        areaRows = rowCount_;
    }
    if (tipsType == "10,1")
        cell.column = 1;
    if (tipsType == "10,4") {
        // This area ignores the pointed cell. On ten columns it starts at column 1 and is 8 wide,
        // which leaves out the generals.
        cell = {0, 1};
        areaColumns = columns - 2;
    }
    // The last gap is taken off, so that the frame ends at the edge of a cell: three columns and
    // rows give 3 * 96 - 4 = 284 by 3 * 109 - 4 = 323 pixels.
    const Point corner = cornerOf(cell), size = cornerOf({areaRows, areaColumns}) - Point{HGAP, VGAP};
    frame->place(corner.x, corner.y, size.x, size.y);
    frame->setVisible(true);
}

void BattleFormation::chooseCell(Cell cell) {
    // A listener may remove the board during the event. This reference keeps the object alive for
    // the check of isDisposed() below.
    const Ref<BattleFormation> keepAlive(this);
    // The mode is read before the event, because a listener may change isDestroy.
    const bool removesUnit = isDestroy;
    dispatch(removesUnit ? "DestroyArmy" : "AddRole",
             Value::array({std::to_string(cell.row), std::to_string(cell.column)}));
    // In destroy mode the highlights stay, so that the player can remove several units.
    // deadAction() refreshes them after each one.
    if (!removesUnit && !isDisposed())
        hideDropTips();
}

}  // namespace game::battle
