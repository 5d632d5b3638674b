// Items in pages, as in a bag: a finger turns them, and there is a dot for each page below.
//
//     bag = add(make<IconGrid>(cells<BagItemRenderer>()), 500, 90);
//     bag->list()->setDataProvider(model<RoleModel>()->items);
#pragma once

#include "engine/text/Text.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "kit/PageIndicator.h"

namespace game {

/// One place of the bag, 82 by 82: the item in its frame, with a number from two on. An item without an id is
/// an empty place.
class IconCell : public BaseItemItemRenderer {
public:
    static constexpr double PLACE = 82;

protected:
    void initialize() override;
    void commitData() override;

    Ref<Image> imgPlace;
    Ref<Text> lblNum;
};

class IconGrid : public Control {
public:
    explicit IconGrid(CellFactory factory = cells<IconCell>(), int columns = 5, int rows = 4);

    List* list() const { return icons.get(); }

protected:
    void draw() override;

private:
    void showPage();
    void turn();

    Ref<List> icons;
    Ref<PageIndicator> pages;
    bool following = false;
};

}  // namespace game
