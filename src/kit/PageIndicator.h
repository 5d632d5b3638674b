// A row of dots, one for each page. A tap beside the dot of the current page selects the next or the previous
// page, and raises "change".
#pragma once

#include "kit/Button.h"

namespace kit {

class PageIndicator : public Control {
public:
    PageIndicator();

    int pageCount() const { return pages; }
    void setPageCount(int pages);
    int selectedIndex() const { return selected; }
    void setSelectedIndex(int index);

    void setSymbols(Ref<Texture> normal, Ref<Texture> selected);
    void setGap(double gap);
    void setMargins(Margins margins);

protected:
    void draw() override;

private:
    void onTouch(engine::Event& event);
    double pitch() const;

    int pages = 1;
    int selected = 0;
    double gap = 10;
    Margins margins;
    Ref<Texture> normal;
    Ref<Texture> current;
    std::vector<Ref<engine::Image>> dots;
};

}  // namespace kit
