// The six grades of a caravan, side by side. Only the current grade is in colour, the others are grey.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game::trade {

/// Returns whether this number is a grade, from 1 to 6.
bool isGrade(int grade);

/// The framed picture of one grade: its caravan in front of a landscape.
class TradeListNode : public Container {
public:
    TradeListNode();
    void show(int grade, bool isGrey);

private:
    Ref<Image> landscape, caravan;
};

/// A cell that shows one grade. The data is {exp, refresh}: the experience that the grade earns, and whether
/// the cell is grey.
class TradeListRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<TradeListNode> gradePicture;
    Ref<CustomLabel> experienceLabel;
    Ref<DisplayObject> selectionFrame;
};

/// All grades. The highlighted grade is in colour. When the player has paid for another grade, the highlight
/// moves over the grades. Raises "complete" when it has stopped.
class GradeStrip : public Control {
public:
    /// Highlights this grade. If the number is not a grade, all grades become grey.
    void setGrade(int grade);
    /// Moves the highlight from the player's current grade to the highest one. If the new grade is higher
    /// than the current one, the highlight then starts again from the current grade, and stops just before
    /// the new one. After "complete", call setGrade() to highlight the new grade.
    void runToGrade(int grade);
    /// The highlighted grade.
    int currentGrade() const { return currentGrade_; }

protected:
    void initialize() override;

private:
    void highlightGrade(int grade);
    void onTick();

    const Ref<ListCollection> grades = make<ListCollection>();
    const Ref<Timer> playTimer = make<Timer>(75, this, &GradeStrip::onTick);
    int currentGrade_ = 0, firstGrade = 0, nextGrade = 0, targetGrade = 0;
    bool hasReachedTop = false;
};

}  // namespace game::trade
