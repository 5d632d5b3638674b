// The six grades of a caravan, side by side. Only the grade that the player has drawn is in colour.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game::trade {

/// Returns whether this number is a grade, from 1 to 6.
bool isGrade(int quality);

/// The framed picture of one grade: its caravan in front of a landscape.
class TradeListNode : public Container {
public:
    TradeListNode();
    void show(int grade, bool isGrey);

private:
    Ref<Image> land, caravan;
};

/// A cell that shows one grade. The data is {exp, refresh}: the experience that the grade earns, and whether
/// the cell is grey.
class TradeListRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<TradeListNode> node;
    Ref<CustomLabel> experience;
    Ref<DisplayObject> frame;
};

/// All grades. A light marks the current one, and runs over the grades when the player draws another one.
/// Raises "complete" when the light has stopped.
class GradeStrip : public Control {
public:
    /// Puts the light on this grade. If the number is not a grade, the light disappears.
    void rest(int grade);
    /// Lets the light run from the current grade to the highest one, then again from the current grade until
    /// it reaches the new one.
    void runTo(int grade);
    /// The grade on which the light is.
    int lit() const { return litGrade; }

protected:
    void initialize() override;

private:
    void light(int grade);
    void onTick();

    const Ref<ListCollection> grades = make<ListCollection>();
    const Ref<Timer> playTimer = make<Timer>(75, this, &GradeStrip::onTick);
    int litGrade = 0, first = 0, next = 0, goal = 0;
    bool hasWrapped = false;
};

}  // namespace game::trade
