// Two arrows and a page number beside a list. The player can no longer scroll the list itself: it only shows
// whole pages. A tap on an arrow shows the next or the previous page. While the player holds an arrow, the
// pages continue to change, and the page number appears in large digits over the list. The mouse wheel also
// changes the page.
//
//     add(make<PageButtons>(pickList.get()), 880, 390);
//     add(make<PageButtons>(pickList.get(), true), 880, 300);       // also shows the number of pages
#pragma once

#include "engine/time/Clock.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "kit/List.h"

namespace game {

/// The page number in large digits.
class CardSetPagePanel : public Panel {
public:
    CardSetPagePanel() : Panel(PANEL_TWO) {}
    void setData(int page) { update(this, pageNumber, page, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    int pageNumber = 0;
    Ref<CustomLabel> numberLabel;
};

class PageButtons : public Control {
public:
    static constexpr double WIDTH = 50;
    static constexpr double HEIGHT = 170;

    explicit PageButtons(List* list, bool showsPageCount = false);

protected:
    void initialize() override;

private:
    Ref<CustomButton> addArrow(std::string_view picture, double y, int arrowDirection);
    void showPageNumber();
    void onTouch(Event& event);
    void onWheel(Event& event);
    void onHold();
    bool changePage();
    void endTouch();

    Weak<List> list;
    const bool showsPageCount;
    Ref<CustomButton> btnPrevious;
    Ref<CustomButton> btnNext;
    Ref<CustomLabel> pageLabel;
    Ref<CustomLabel> pageCountLabel;
    Ref<CardSetPagePanel> largePageNumber;

    Ref<Touch> activeTouch;
    int direction = 0;
    bool hasRepeated = false;
    Ref<DelayedCall> repeatCall;
};

}  // namespace game
