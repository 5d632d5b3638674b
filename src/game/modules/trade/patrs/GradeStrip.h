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

/// All grades. A light marks the current grade, and runs over the grades when the player has paid for another
/// one. Raises "complete" when the light has stopped.
class GradeStrip : public Control {
public:
    /// Puts the light on this grade. If the number is not a grade, the light disappears.
    void setGrade(int grade);
    /// Lets the light run from the current grade to the highest one. If the new grade is higher than the
    /// current one, the light then starts again, and stops just before the new grade. After "complete", call
    /// setGrade() to put the light on the new grade.
    void runToGrade(int grade);
    /// The grade on which the light is.
    int currentGrade() const { return currentGrade_; }

protected:
    void initialize() override;

private:
    void moveLightTo(int grade);
    void onTick();

    const Ref<ListCollection> grades = make<ListCollection>();
    const Ref<Timer> playTimer = make<Timer>(75, this, &GradeStrip::onTick);
    int currentGrade_ = 0, firstGrade = 0, nextGrade = 0, targetGrade = 0;
    bool hasReachedTop = false;
};

}  // namespace game::trade
