// The board: rows of ten cells, the generals in the outer columns and the armies between them.
//
//     formation = make<BattleFormation>(model->rowNum, 10);
//     formation->settle(model, assets());
//     add(formation);
//
// Raises "AddRole" and "DestroyArmy" with the row and the column as texts, "ShowDropGrid" and "HideDropGrid".
#pragma once

#include <map>

#include "game/controls/fighters/BattleUserAnimation.h"
#include "game/modules/battle/board/BattleQuad.h"

namespace engine {
class Touch;
}

namespace game::battle {

class BattleModel;

class BattleFormation : public View {
public:
    static constexpr double CELL_WIDTH = 92, CELL_HEIGHT = 105, HGAP = 4, VGAP = 4;

    /// Has its size from the start.
    BattleFormation(int rows, int columns);
    ~BattleFormation() override;

    /// The middle of a cell, or of a place between cells.
    static Point getPos(double row, double col);
    /// The middle of a step's cell, or of the nearest one that the board has.
    Point getPos(const BattleActionData& data) const;
    /// The upper left corner of a cell on the stage.
    Point getDropPos(int row, int col) const;
    /// The last one beyond the end; null before any has been lit.
    BattleQuad* getDropGrid(int index) const;
    int rowCount() const { return rows; }

    /// Null, with a log line, for who is not on the board.
    BattleRoleAnimation* getAnimation(int tid, bool beTop = false);
    /// The same without the log line.
    BattleRoleAnimation* findAnimation(int tid) const;
    BattleUserAnimation* getUserAnimationByID(int id) const;
    /// The last step that concerned a player's general.
    BattleActionData* getUserData(int id) const;

    /// Columns and rows of the card that is being placed: "3,3".
    void setTipsType(std::string area) { tipsType = std::move(area); }
    /// See DropTipType.
    void showDropTips(int type);
    void hideDropTips();
    /// A chosen cell loses its unit instead of getting one.
    bool isDestroy = false;
    /// The only cell that may be chosen, such as "0-3"; empty for any.
    std::string allowed;

    // The steps. Each gives the unit concerned, or null when it is not on the board.
    BattleRoleAnimation* joinAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* walkAction(const Ref<BattleActionData>& data, bool isSwapPos = false);
    BattleRoleAnimation* repulseAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* flyAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* attackAction(const Ref<BattleActionData>& data, bool isPlay = true);
    BattleRoleAnimation* hitAction(const Ref<BattleActionData>& data, bool shake = true);
    BattleRoleAnimation* buffAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* deadAction(const Ref<BattleActionData>& data);

    /// Whether a unit stands, or a lit cell lies, with its middle in this part of the board.
    bool showsSomethingIn(const Rect& area) const;
    /// Speech bubbles and the details of a unit or a general: they lie above the whole screen.
    void closeOverlays();

    void setUserRoundTime(int userid, int time);
    void resetUserRoundTime();
    /// After the speed of the replay has changed.
    void setSpeend();

protected:
    void initialize() override;
    void onDispose() override;
    /// Only its cells take touches.
    bool covers(Point) const override { return false; }

private:
    BattleModel* battle() const;
    double playRate() const;
    Cell cellOf(const BattleActionData& data) const;
    static Point cornerOf(Cell cell);
    void drawCell(Cell cell);
    void onGridTouch(Event& event);
    void showDetails(BattleRoleAnimation& unit);

    Ref<BattleRoleAnimation> createFigure(const BattleActionData& data);
    BattleRoleAnimation* findOrLog(int tid, std::string_view complaint) const;
    void occupy(BattleRoleAnimation& unit, const Ref<BattleActionData>& data);
    void showDownfall(Point feet);
    void vacate(int tid);
    void faceColumn(BattleRoleAnimation& unit, int column);

    std::vector<Cell> cellsFor(int type) const;
    std::vector<Cell> freeCells(int firstColumn, int lastColumn) const;
    std::vector<Cell> armyCells(const std::function<bool(const BattleActionData&)>& matches) const;
    std::vector<Cell> generalCells(bool ofAttackers) const;
    void addHighlight();
    void darkenHighlights();
    void onHighlightsTouch(Event& event);
    /// Whether the cell is lit, and `allowed` does not exclude it.
    bool mayChoose(const BattleQuad& highlight) const;
    void pointAt(const BattleQuad* highlight, bool isChosen);
    void showFrame(Cell cell);
    void choose(Cell cell);

    const int rows, columns;
    std::unordered_map<int, Ref<BattleRoleAnimation>> units;
    std::map<Cell, Ref<BattleActionData>> occupants;
    std::vector<Ref<BattleUserAnimation>> generals;

    Ref<Container> grid, gridControl;
    Ref<Motes> ground, air;
    std::vector<Ref<Container>> rowLayers;
    Ref<NineSlice> frame;
    std::vector<Ref<BattleQuad>> highlights;
    std::string tipsType = "1,1";
};

}  // namespace game::battle
