// The board: rows of ten cells, with the generals in the outer columns and the other units between them.
//
//     formation = make<BattleFormation>(model->rowNum, 10);
//     formation->settle(model, assets());
//     add(formation);
//
// Raises these events:
// - "AddRole" when the player chooses a cell for a card, "DestroyArmy" when he chooses a unit to remove. Both
//   contain the row and the column as texts.
// - "ShowDropGrid" when cells are highlighted, "HideDropGrid" when the highlights disappear
#pragma once

#include <map>

#include "game/controls/fighters/BattleUserAnimation.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleQuad.h"

namespace engine {
class Touch;
}

namespace game::battle {

class BattleFormation : public ViewOf<BattleModel> {
public:
    static constexpr double CELL_WIDTH = 92, CELL_HEIGHT = 105, HGAP = 4, VGAP = 4;

    BattleFormation(int rows, int columns);
    ~BattleFormation() override;

    /// Returns the middle of a cell. Fractional numbers give a point between two cells.
    static Point getPos(double row, double col);
    /// Returns the middle of the step's cell, or of the nearest one if that cell is not on the board.
    Point getPos(const BattleActionData& data) const;
    /// Returns the upper left corner of a cell, in the coordinates of the stage.
    Point getDropPos(int row, int col) const;
    /// Returns the highlight with this index, or the last one if the index is too high. Returns null if no
    /// cell has ever been highlighted.
    BattleQuad* getDropGrid(int index) const;
    int rowCount() const { return rowCount_; }
    /// Returns the cell of the soldier who stands nearest to this cell. Without soldiers, returns this cell.
    Cell nearestSoldier(Cell cell) const;

    /// Returns the unit. If it is not on the board, returns null and writes a line into the log. `beTop`
    /// moves the unit in front of the others in its row.
    BattleRoleAnimation* getAnimation(int tid, bool beTop = false);
    /// Like getAnimation(), but writes nothing into the log.
    BattleRoleAnimation* findAnimation(int tid) const;
    BattleUserAnimation* getUserAnimationByID(int id) const;
    /// Returns the last step that concerned the player's general, or null if he is not on the board.
    BattleActionData* getUserData(int id) const;

    /// Sets the size of the area that is framed when the player points at a cell, in columns and rows: "3,3".
    void setFramedArea(std::string area) { tipsType = std::move(area); }
    /// Highlights cells. `type` is a value of DropTipType.
    void showDropTips(int type);
    void hideDropTips();
    /// In destroy mode, choosing a cell removes its unit.
    bool isDestroy = false;
    /// The only cell that can be chosen, such as "0-3". If it is empty or not highlighted, all can be chosen.
    std::string allowedCell;

    // These functions show one step on the board. Each returns the unit, or null if it is not on the board.
    BattleRoleAnimation* joinAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* walkAction(const Ref<BattleActionData>& data, bool isSwapPos = false);
    BattleRoleAnimation* repulseAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* flyAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* attackAction(const Ref<BattleActionData>& data, bool isPlay = true);
    BattleRoleAnimation* hitAction(const Ref<BattleActionData>& data, bool shake = true);
    BattleRoleAnimation* buffAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* deadAction(const Ref<BattleActionData>& data);

    /// Returns whether a unit or a highlighted cell is visible in this area of the board.
    bool hasUnitOrHighlightIn(const Rect& area) const;
    /// Closes the speech bubbles, and the details of units, generals and cards. They lie in front of the
    /// whole screen.
    void closeOverlays();

    /// Shows the remaining seconds of a player's turn beside his general. 0 hides them.
    void setUserRoundTime(int userid, int time);
    void resetUserRoundTime();
    /// Call this after the speed of the battle has changed.
    void setSpeend();

protected:
    void initialize() override;
    void onDispose() override;
    /// Only the cells of the board can be touched, not the space between them.
    bool covers(Point) const override { return false; }

private:
    double playRate() const;
    Cell cellOf(const BattleActionData& data) const;
    static Point cornerOf(Cell cell);
    void addCellPicture(Cell cell);
    void onGridTouch(Event& event);
    void showDetails(BattleRoleAnimation& unit);

    Ref<BattleRoleAnimation> createFigure(const BattleActionData& data);
    void loadMissingPictures(const std::string& atlas);
    BattleRoleAnimation* findOrLog(int tid, std::string_view logText) const;
    void placeUnit(BattleRoleAnimation& unit, const Ref<BattleActionData>& data);
    void showDeathOfGeneral(Point feet);
    void clearCellOf(int tid);
    void faceColumn(BattleRoleAnimation& unit, int column);

    std::vector<Cell> cellsFor(int type) const;
    std::vector<Cell> freeCells(int firstColumn, int lastColumn) const;
    std::vector<Cell> unitCells(const std::function<bool(const BattleActionData&)>& matches) const;
    std::vector<Cell> generalCells(bool ofAttackers) const;
    void addHighlight();
    void hideHighlights();
    void onHighlightsTouch(Event& event);
    /// Whether the cell is highlighted, and `allowedCell` does not exclude it.
    bool canChoose(const BattleQuad& highlight) const;
    void handlePointer(const BattleQuad* highlight, bool isChosen);
    void showFrame(Cell cell);
    void chooseCell(Cell cell);

    const int rowCount_, columns;
    std::unordered_map<int, Ref<BattleRoleAnimation>> units;
    /// The occupied cells, each with the step that put the unit there.
    std::map<Cell, Ref<BattleActionData>> occupants;
    std::vector<Ref<BattleUserAnimation>> generals;

    Ref<Container> grid, gridControl;
    Ref<ParticleLayer> groundLayer, airLayer;
    std::vector<Ref<Container>> rowLayers;
    /// An empty object that keeps the pictures of unexpected cards.
    Ref<Container> pictureKeeper;
    Ref<NineSlice> frame;
    std::vector<Ref<BattleQuad>> highlights;
    std::string tipsType = "1,1";
};

}  // namespace game::battle
