// A grid of items in pages, such as the player's bag. The player swipes from page to page. Below the grid,
// there is a dot for each page.
//
//     bag = add(make<IconGrid>(), 500, 90);
//     bag->list()->setDataProvider(model()->items);
#pragma once

#include "engine/text/Text.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "kit/PageIndicator.h"

namespace game {

/// One slot of the bag, 82 by 82 pixels. It shows the item in a frame, and the number of items if there are
/// at least two. An item without an id stands for an empty slot.
class IconCell : public BaseItemItemRenderer {
public:
    static constexpr double SLOT_SIZE = 82;

protected:
    void initialize() override;
    void commitData() override;

    Ref<Image> imgSlot;
    Ref<Text> lblCount;
};

class IconGrid : public Control {
public:
    explicit IconGrid(CellFactory factory = cells<IconCell>(), int columns = 5, int rows = 4);

    List* list() const { return list_.get(); }

protected:
    void draw() override;

private:
    void updatePageIndicator();
    void onPageSelected();

    Ref<List> list_;
    Ref<PageIndicator> pageIndicator;
    bool isFollowingList = false;
};

}  // namespace game
