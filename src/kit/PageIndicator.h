// A row of dots, one for each page. A tap beside the dot of the current page selects the next or the previous
// page. Raises "change" when another page is selected, also by code.
#pragma once

#include "kit/Button.h"

namespace kit {

class PageIndicator : public Control {
public:
    PageIndicator();

    int pageCount() const { return pageCount_; }
    void setPageCount(int pages);
    int selectedIndex() const { return selectedIndex_; }
    void setSelectedIndex(int index);

    void setDots(Ref<Texture> unselected, Ref<Texture> selected);
    void setGap(double gap);
    void setMargins(Margins margins);

protected:
    void draw() override;

private:
    void onTouch(engine::Event& event);
    double dotDistance() const;

    int pageCount_ = 1;
    int selectedIndex_ = 0;
    double gap = 10;
    Margins margins;
    Ref<Texture> normalDot;
    Ref<Texture> selectedDot;
    std::vector<Ref<engine::Image>> dots;
};

}  // namespace kit
