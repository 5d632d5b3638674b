// The board: a ring of squares, the die in its bowl, and the player's general, who walks what it says.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/records/passFuns/PassFunsInfoVO.h"

namespace game::passFuns {

/// Raises "throwProc"; after a walk "popupActivityCanva" when the square has a task to show, else "updataView".
class ActivityCanva : public View {
public:
    /// Extra throws to tell of at the end of the walk.
    int addTimes = 0;

    void setView(Ref<PassFunsInfoVO> board);
    void throwProcCallback(Ref<PassFunsThrowInfoVO> thrown, bool isOpenTaskView);
    /// Walks so many squares on.
    void setcurrentPos(int steps);

    /// While the die rolls and the figure walks.
    bool isMoving() const { return thrown != nullptr; }
    CustomButton* btnDiceStart() const { return start.get(); }

protected:
    void initialize() override;

private:
    void addSquares();
    void stand(int square, bool isMirrored);
    void onRolled();
    void walk();
    void arrive();

    std::vector<Ref<Image>> grounds, icons;
    Ref<Image> face;
    Ref<CustomButton> start;
    Ref<CustomLabel> underWay;
    Ref<Image> shadow;
    Ref<FrameClip> figure, roll;
    /// Of the figure while it stands.
    Ref<SceneryClock> breath;

    Ref<PassFunsThrowInfoVO> thrown;
    bool showsTask = false;
    /// From 0, the start.
    int currentPos = 0;
    /// Squares to walk to one after the other, counted on past the start.
    std::vector<int> stops;
    bool isAlongBottom = false;
};

}  // namespace game::passFuns
