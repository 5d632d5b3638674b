// The six grades of caravan side by side, one of them in colour.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game::trade {

bool isGrade(int quality);

/// The picture of a grade: its caravan at its hour of the day, in a border.
class TradeListNode : public Container {
public:
    TradeListNode();
    void show(int grade, bool isGrey);

private:
    Ref<Image> land, caravan;
};

/// Shows {exp, refresh}; with `refresh` it is grey.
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

/// Raises "complete" when the running light has stopped.
class GradeStrip : public Control {
public:
    /// The light stands on this grade, or on none.
    void rest(int grade);
    /// It runs from where it rests to the top, starts there again, and stops on the new grade.
    void runTo(int grade);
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
