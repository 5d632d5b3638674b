// The board: a ring of squares, a bowl with the die, and the player's general, who walks over the squares.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/records/passFuns/PassFunsInfoVO.h"

namespace game::passFuns {

/// Raises "throwProc" when the player throws the die. After the walk, raises "popupActivityCanva" if the task
/// of the new square should be shown, otherwise "updataView".
class ActivityCanva : public View {
public:
    /// The number of extra throws that the new square brings. The player reads it at the end of the walk.
    int addTimes = 0;

    void setView(Ref<PassFunsInfoVO> board);
    /// Shows the result of a throw: the die rolls, and the figure walks. Then messages say what the throw has
    /// brought. `isOpenTaskView` says whether the task of the new square should be shown after that.
    void throwProcCallback(Ref<PassFunsThrowInfoVO> result, bool isOpenTaskView);
    /// Lets the figure walk this number of squares.
    void setcurrentPos(int steps);

    /// True while the die rolls or the figure walks.
    bool isMoving() const { return throwResult != nullptr; }
    CustomButton* btnDiceStart() const { return btnDiceStart_.get(); }

protected:
    void initialize() override;

private:
    void addSquares();
    void standOn(int square, bool isMirrored);
    void onRolled();
    void walkToNextStop();
    void onArrived();

    std::vector<Ref<Image>> squareImages, squareIcons;
    Ref<Image> dieFace;
    Ref<CustomButton> btnDiceStart_;
    Ref<CustomLabel> underWayLabel;
    Ref<Image> shadow;
    Ref<FrameClip> figure, rollClip;
    /// Animates the figure while it stands.
    Ref<SceneryClock> standClock;

    Ref<PassFunsThrowInfoVO> throwResult;
    /// Whether to raise "popupActivityCanva" after the walk.
    bool showsTask = false;
    /// The square of the figure. 0 is the start.
    int currentPos = 0;
    /// The squares to which the figure still walks, each in a straight line. The last square of the board is
    /// 19, so 20 stands for the start.
    std::vector<int> stops;
    /// Whether the whole walk is on the lower side of the board. In this case, the rewards of the throw are
    /// not shown.
    bool isAlongBottom = false;
};

}  // namespace game::passFuns
